uniform sampler2D picture;
uniform ivec2 corner;           // of the picture in the window

out vec4 painted;

void main()
{
    painted = texelFetch(picture, ivec2(gl_FragCoord.xy) - corner, 0);
}
