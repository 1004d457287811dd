uniform vec4 view;              // scale and offset from the world to the picture, -1 to 1
uniform float pageSide;
uniform ivec4 places[64];       // of each page of the list: its layer, and 256 times the texels above it

layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 pageAndGrain;
layout(location = 4) in vec2 paper;

out vec3 at;
out vec4 tint;
out vec3 paperAt;               // z: strength of the grain
#ifdef MASKS
out vec2 worldAt;
#endif

void main()
{
    int page = int(pageAndGrain.x);
    int home = places[page >> 2][page & 3];
    at = vec3((texel + vec2(0, home >> 8)) / pageSide, float(home & 255));
    tint = color;
    paperAt = vec3(paper / 256.0, pageAndGrain.y / 255.0);
#ifdef MASKS
    worldAt = position;
#endif
    gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0);
}
