uniform sampler2DArray pages;
uniform sampler2D grain;        // r: plum specks, g: cream specks
uniform float leastAlpha;       // masks leave out what is fainter than this

in vec3 at;
in vec4 tint;
in vec3 paperAt;

out vec4 painted;

void main()
{
    vec4 color = texture(pages, at) * tint;
    if (color.a < leastAlpha) discard;
    vec2 specks = texture(grain, paperAt.xy).rg * paperAt.z;
    color.rgb = mix(color.rgb, vec3(0.42, 0.20, 0.30) * color.a, specks.r);
    color.rgb = mix(color.rgb, vec3(1.0, 0.98, 0.92) * color.a, specks.g);
    painted = color;
}
