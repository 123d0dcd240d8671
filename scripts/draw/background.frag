uniform sampler2D place;  // middle of a box; sine of its turn
uniform sampler2D extent; // half its sides; how light its paint is

const vec3 SUN = normalize(vec3(-.80, .50, .28)), EYE = vec3(0, -2.3, -16);
const vec2 ORIGIN = vec2(1415.68, 257.282); // where the beam's top edge crosses the middle of the screen
const float METRE = 130.6, NONE = 400.;

struct Hit { float far; vec3 normal; float tone; };

/** The first box that a ray meets. */
Hit trace(vec3 from, vec3 way) {
  Hit hit = Hit(NONE, vec3(0), 0.);
  for (int i = textureSize(place, 0).x; i-- > 0;) {
    vec4 middle = row(place, i), sides = row(extent, i);
    float s = middle.w, c = sqrt(1. - s * s);
    mat2 turn = mat2(c, -s, s, c);
    vec3 p = from - middle.xyz, q = way;
    if (s != 0.) { p.xy = turn * p.xy; q.xy = turn * q.xy; }
    vec3 mid = -p / q, half_ = abs(sides.xyz / q), enter = mid - half_, leave = mid + half_;
    float near = max(max(enter.x, enter.y), enter.z);
    if (near < .0005 || near > hit.far || near > min(min(leave.x, leave.y), leave.z)) continue;
    vec3 normal = -sign(q) * step(enter.yzx, enter.xyz) * step(enter.zxy, enter.xyz);
    if (s != 0.) normal.xy = normal.xy * turn;
    hit = Hit(near, normal, sides.w);
  }
  return hit;
}

float cloud(vec3 p) { return noise(p) * .5 + noise(p * 2.1) * .27 + noise(p * 4.3) * .15 + noise(p * 8.7) * .08; }

/** Dark above and below, with a bank of mist between that the sun lights from the left. */
vec3 sky(vec3 way) {
  vec2 at = way.xy / abs(way.z);
  float mist = exp(-pow((at.y - .09) * (at.y > .09 ? 6.6 : 4.2), 2.));
  float glow = exp(-pow((at.x + .30) * 1.15, 2.));
  float puffs = cloud(vec3(at.x * 3., at.y * 9. + cloud(vec3(at * 5., 1)), 3));
  return mix(vec3(.030, .031, .034), vec3(.70, .665, .61), mist * (.45 + .55 * glow)) * (.70 + .60 * puffs);
}

vec3 light(vec3 way) {
  Hit hit = trace(EYE, way);
  vec3 behind = sky(way);
  if (hit.far == NONE) return behind;
  vec3 p = EYE + way * hit.far + hit.normal * .001;
  vec3 paint = vec3(.105, .103, .100) * hit.tone * (.62 + .5 * cloud(p * 1.3) + .25 * cloud(p * 9.));

  vec3 sun = normalize(SUN + .04 * (vec3(random(), random(), random()) - .5));
  float direct = max(0., dot(hit.normal, sun));
  if (direct > 0. && trace(p, sun).far < NONE) direct = 0.;

  float around = random() * 6.2832, up = random() * 2. - 1.;
  vec3 any = normalize(hit.normal + .999 * vec3(sqrt(1. - up * up) * vec2(cos(around), sin(around)), up));
  vec3 soft = trace(p, any).far < NONE ? vec3(.05) : mix(vec3(.12), vec3(.62, .64, .68), any.y * .5 + .5);

  vec3 lit = paint * (direct * vec3(7.5, 6.8, 5.8) + soft * (1. + .8 * max(0., -any.x)));
  return mix(behind, lit, exp(-.026 * max(0., hit.far - 17.)));
}

/** As of a film: a little coarser than the pixels. */
float grain() { return noise(vec3(gl_FragCoord.xy * .7, 1)) - noise(vec3(gl_FragCoord.yx * .7, 50)); }

void main() {
  startRandom();
  vec3 sum = vec3(0);
  for (float i = 0.; i < size.z; i++) {
    vec2 at = (somewhere() - ORIGIN) / METRE;
    sum += pow(min(light(normalize(vec3(at.x, -at.y, 0) - EYE)), 1.), vec3(1. / 2.2));
  }
  // The foot runs out into the colour of the screen, which shows below the picture when the card is long.
  float foot = fade(900., 1306., size.y - gl_FragCoord.y);
  colour = vec4(mix(sum / size.z, vec3(47, 47, 49) / 255., foot * foot) + .03 * grain(), 1);
}
