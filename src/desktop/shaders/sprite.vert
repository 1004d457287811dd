uniform vec4 view;              // scale and offset from the world to the picture, -1 to 1
uniform float layerSide;        // in texels

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 paper;     // the layer, the place on the paper, the strength of its grain

out vec3 at;
out vec4 tint;
out vec3 paperAt;
#if defined(MASKS) || defined(COAT)
out vec2 worldAt;
#endif

void main()
{
    at = vec3(texel / layerSide, paper.x);
    tint = color;
    paperAt = vec3(paper.yz / 256.0, paper.w / 65535.0);
#if defined(MASKS) || defined(COAT)
    worldAt = position;
#endif
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
}
