uniform vec4 view;              // scale and offset from the world to the picture, -1 to 1
uniform float pageSide;
uniform ivec4 layers[64];       // where each page of the list lies in the texture array

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 pageAndGrain;
layout(location = 4) in vec2 paper;

out vec3 at;
out vec4 tint;
out vec3 paperAt;               // z: strength of the grain
#ifdef MASKS
out vec2 place;                 // in the world
#endif

void main()
{
    int page = int(pageAndGrain.x);
    at = vec3(texel / pageSide, float(layers[page >> 2][page & 3]));
    tint = color;
    paperAt = vec3(paper / 256.0, pageAndGrain.y / 255.0);
#ifdef MASKS
    place = position;
#endif
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
}
