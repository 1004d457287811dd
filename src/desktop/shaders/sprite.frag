uniform sampler2DArray pages;
uniform sampler2D grain;        // specks of plum and cream, premultiplied
uniform float leastAlpha;       // masks leave out what is fainter than this

in vec3 at;
in vec4 tint;
in vec3 paperAt;

out vec4 painted;

void main()
{
    vec4 color = texture(pages, at) * tint;
    if (color.a < leastAlpha) discard;
    vec4 specks = texture(grain, paperAt.xy) * paperAt.z;
    color.rgb += specks.rgb * color.a - color.rgb * specks.a;
    painted = color;
}
