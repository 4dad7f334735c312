// What every shader knows of the scene and the camera, in the order of SceneUniforms.
uniform vec4 scene[39];
#define VIEW_PROJECTION mat4(scene[0], scene[1], scene[2], scene[3])
#define SUN_VIEW mat4(scene[4], scene[5], scene[6], scene[7])
#define EYE scene[8].xyz
#define SECONDS scene[8].w
#define VIEW_DIRECTION scene[9].xyz
#define SUN scene[10].xyz
// Below 1 while a panel of the interface fades the meshes in it.
#define SHOWN scene[10].w
#define LIGHT scene[11].rgb
#define SHADE scene[12].rgb
// From 0 by day to 1 when all lanterns and paper windows shine.
#define LAMPLIGHT scene[12].w
#define FOG scene[13].rgb
#define HAZE scene[14].rgb
#define INK scene[15].rgb
#define WATER_SHALLOW scene[16].rgb
#define WATER_DEEP scene[17].rgb
#define HAZE_RANGE scene[18].xy
#define FOG_RANGE scene[18].zw
// What shines is seen from farther away than what is only lit: so much of its distance counts in fog.
#define SHINING .85
// Width and height in pixels, and how many pixels make one of a picture with 720 lines.
#define PICTURE scene[19].xy
#define PIXEL scene[19].z
#define LAMP_COUNT int(scene[19].w)
#define LAMP_PLACE(i) scene[20 + i]
#define LAMP_COLOUR(i) scene[28 + i].rgb
// From x and z in the world to the picture of the still land.
#define STILL_LAND scene[36]
// Whom the player has to see, and how far that is from the eye.
#define FOCUS scene[37]
// How much snow lies and how much it rains, from 0 to 1.
#define SNOW scene[38].x
#define RAIN scene[38].y
// What a shadow leaves of the sun, from 0 to 1.
#define LEAST_SUN scene[38].z
// The land is being painted once for many frames.
#define FOR_LONG (scene[38].w > 0.)

// A tile of paper fibres (r) and soft noise (g).
uniform sampler2D grain;
