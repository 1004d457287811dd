uniform vec4 view;              // scale and offset from the world to the picture, -1 to 1
uniform float layerSide;        // in texels

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 paper;     // the layer, the place on the paper, the strength of its grain

// Nothing is seen in perspective, and what all corners of a quad share needs no blending between them
noperspective out vec2 at;
noperspective out vec2 paperAt;
flat out vec4 tint;
flat out float layer;
flat out float grainStrength;
#if defined(MASKS) || defined(COAT)
noperspective out vec2 worldAt;
#endif

void main()
{
    at = texel / layerSide;
    paperAt = paper.yz / 256.0;
    tint = color;
    layer = paper.x;
    grainStrength = paper.w / 65535.0;
#if defined(MASKS) || defined(COAT)
    worldAt = position;
#endif
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
}
