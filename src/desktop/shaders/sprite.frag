uniform sampler2DArray pages;
uniform sampler2D grain;        // specks of plum and cream, premultiplied

in vec3 at;
in vec4 tint;
in vec3 paperAt;

out vec4 painted;

#ifdef MASKS
uniform int maskCount;
uniform vec4 maskTurn[MASKS];   // from a place in the world to a texel of the mask's page: the turn,
uniform vec3 maskShift[MASKS];  // the shift, and the page's layer
uniform vec4 maskArea[MASKS];   // the texels that belong to the mask
uniform float eraserGrain;      // above 0 for an eraser, which paints the masks' own pictures with this much grain

in vec2 worldAt;

vec4 cover()
{
    vec4 sum = vec4(0.0);
    for (int i = 0; i < MASKS; i++)
    {
        if (MASKS > 1 && i >= maskCount) break;    // a loop of unknown length takes a processor several times as long
        vec2 texel = worldAt.x * maskTurn[i].xy + worldAt.y * maskTurn[i].zw + maskShift[i].xy;
        vec2 isWithin = step(maskArea[i].xy, texel) * step(texel, maskArea[i].zw);
        sum += isWithin.x * isWithin.y * texture(pages, vec3(texel / vec2(textureSize(pages, 0).xy), maskShift[i].z));
    }
    return min(sum, 1.0);
}
#endif

void main()
{
    vec4 color = texture(pages, at) * tint;
    vec3 paper = paperAt;
#ifdef MASKS
    vec4 mask = cover();
    bool erases = eraserGrain > 0.0;
    color = erases ? mask * color.a : color * mask.a;
    paper = erases ? vec3(worldAt * 100.0 / 256.0, eraserGrain) : paper;
#endif
    vec4 specks = texture(grain, paper.xy) * paper.z;
    color.rgb += specks.rgb * color.a - color.rgb * specks.a;
    painted = color;
}
