precision highp float;
precision highp sampler2D;

uniform vec3 size; // width, height, samples
out vec4 colour;

uint seed;
float random() {
  seed = seed * 747796405u + 2891336453u;
  uint word = ((seed >> ((seed >> 28u) + 4u)) ^ seed) * 277803737u;
  return float((word >> 22u) ^ word) / 4294967296.;
}

// Hashed twice: neighbours that began alike would show as stripes.
void startRandom() {
  seed = uint(gl_FragCoord.y) * 4096u + uint(gl_FragCoord.x);
  seed = uint(random() * 4294967000.);
}

/** A point somewhere in the pixel that is being drawn, from the picture's top left. */
vec2 somewhere() { return vec2(gl_FragCoord.x, size.y - gl_FragCoord.y) - .5 + vec2(random(), random()); }

vec4 row(sampler2D list, int i) { return texelFetch(list, ivec2(i, 0), 0); }

/** From 0 at `none` to 1 at `full`. */
float fade(float none, float full, float x) { return clamp((x - none) / (full - none), 0., 1.); }

float hash(vec3 p) {
  p = fract(p * .3183099 + .1) * 17.;
  return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}

float noise(vec3 p) {
  vec3 i = floor(p), f = fract(p);
  f = f * f * (3. - 2. * f);
  vec2 o = vec2(0, 1);
  vec4 near = vec4(hash(i), hash(i + o.yxx), hash(i + o.xyx), hash(i + o.yyx));
  vec4 far = vec4(hash(i + o.xxy), hash(i + o.yxy), hash(i + o.xyy), hash(i + o.yyy));
  vec4 side = mix(near, far, f.z);
  return mix(mix(side.x, side.y, f.x), mix(side.z, side.w, f.x), f.y);
}
