uniform sampler2DArray pages;
uniform sampler2D grain;        // specks of plum and cream, premultiplied

noperspective in vec2 at;
noperspective in vec2 paperAt;
flat in vec4 tint;
flat in float layer;
flat in float grainStrength;

out vec4 painted;

#ifdef MASKS
uniform int maskCount;
uniform vec4 maskTurn[MASKS];   // from a place in the world to a texel of the mask's page: the turn,
uniform vec3 maskShift[MASKS];  // the shift, and the page's layer
uniform vec4 maskArea[MASKS];   // the texels that belong to the mask

noperspective in vec2 worldAt;

float cover()
{
    float sum = 0.0;
    for (int i = 0; i < MASKS; i++)
    {
        if (MASKS > 1 && i >= maskCount) break;    // a loop of unknown length takes a processor several times as long
        vec2 texel = worldAt.x * maskTurn[i].xy + worldAt.y * maskTurn[i].zw + maskShift[i].xy;
        vec2 isWithin = step(maskArea[i].xy, texel) * step(texel, maskArea[i].zw);
        sum += isWithin.x * isWithin.y * texture(pages, vec3(texel / vec2(textureSize(pages, 0).xy), maskShift[i].z)).a;
    }
    return min(sum, 1.0);
}
#endif

#ifdef COAT
uniform vec4 coatTurn;          // from a place in the world to one on the surface, 0 to 1: the turn,
uniform vec2 coatShift;         // and the shift
uniform vec2 coatTiles;         // how often the pattern repeats across and up
uniform vec2 coatFocus;         // how much smaller it is at the upper edge, and where the lines that lead there meet
uniform vec4 coatArea;          // the pattern's texels,
uniform float coatLayer;        // and its page's layer
uniform vec3 coatDisc;          // the circle of the world in which the pattern shows
uniform float coatGrain;        // above 0 when the surface has a grain of its own

noperspective in vec2 worldAt;

vec4 coat()
{
    vec2 place = worldAt.x * coatTurn.xy + worldAt.y * coatTurn.zw + coatShift;
    vec2 isWithin = step(0.0, place) * step(place, vec2(1.0));
    float size = 1.0 - coatFocus.x * place.y;
    vec2 tile = fract(vec2(coatFocus.y + (place.x - coatFocus.y) / size, place.y / size) * coatTiles);
    vec2 texel = clamp(vec2(mix(coatArea.x, coatArea.z, tile.x), mix(coatArea.w, coatArea.y, tile.y)), coatArea.xy + 0.5, coatArea.zw - 0.5);
    float inDisc = clamp((coatDisc.z - distance(worldAt, coatDisc.xy)) * 100.0, 0.0, 1.0);
    return texture(pages, vec3(texel / vec2(textureSize(pages, 0).xy), coatLayer)) * isWithin.x * isWithin.y * inDisc;
}
#endif

void main()
{
    vec4 color = texture(pages, vec3(at, layer)) * tint;
    vec3 paper = vec3(paperAt, grainStrength);
#ifdef MASKS
    color *= cover();
#endif
#ifdef COAT
    color *= coat();
    paper = coatGrain > 0.0 ? vec3(worldAt * 100.0 / 256.0, coatGrain) : paper;
#endif
    vec4 specks = texture(grain, paper.xy) * paper.z;
    color.rgb += specks.rgb * color.a - color.rgb * specks.a;
    painted = color;
}
