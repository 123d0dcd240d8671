precision highp float;
uniform vec4 size;            // width, height, samples, scale
uniform vec4 place[COUNT];    // middle of a box; sine of its turn
uniform vec4 half_[COUNT];    // half its sides; tone
out vec4 colour;

const vec3 SUN = normalize(vec3(-.80, .50, .28));
const float EYE = -2.3, FAR = 16., ZOOM = 130.6;

uint seed;
float rnd() { seed = seed * 747796405u + 2891336453u; uint w = ((seed >> ((seed >> 28u) + 4u)) ^ seed) * 277803737u; return float((w >> 22u) ^ w) / 4294967296.; }

float hash(vec3 p) { p = fract(p * .3183099 + .1); p *= 17.; return fract(p.x * p.y * p.z * (p.x + p.y + p.z)); }
float noise(vec3 x) {
  vec3 i = floor(x), f = fract(x); f = f * f * (3. - 2. * f);
  return mix(mix(mix(hash(i), hash(i + vec3(1,0,0)), f.x), mix(hash(i + vec3(0,1,0)), hash(i + vec3(1,1,0)), f.x), f.y),
             mix(mix(hash(i + vec3(0,0,1)), hash(i + vec3(1,0,1)), f.x), mix(hash(i + vec3(0,1,1)), hash(i + vec3(1,1,1)), f.x), f.y), f.z);
}
float cloud(vec3 p) { return noise(p) * .5 + noise(p * 2.1) * .27 + noise(p * 4.3) * .15 + noise(p * 8.7) * .08; }

float hit(vec3 o, vec3 d, float best, out vec3 n, out float tone) {
  for (int i = 0; i < COUNT; i++) {
    vec4 c = place[i], h = half_[i];
    vec3 p = o - c.xyz, q = d;
    float s = c.w, k = sqrt(1. - s * s);
    if (s != 0.) { mat2 turn = mat2(k, -s, s, k); p.xy = turn * p.xy; q.xy = turn * q.xy; }
    vec3 m = 1. / q, a = abs(m) * h.xyz, t1 = -m * p - a, t2 = -m * p + a;
    float near = max(max(t1.x, t1.y), t1.z), far = min(min(t2.x, t2.y), t2.z);
    if (near < far && near > .0005 && near < best) {
      best = near;
      n = -sign(q) * step(t1.yzx, t1.xyz) * step(t1.zxy, t1.xyz);
      if (s != 0.) n.xy = mat2(k, s, -s, k) * n.xy;
      tone = h.w;
    }
  }
  return best;
}

vec3 sky(vec3 d) {
  float up = d.y / length(d.xz), side = d.x / abs(d.z);
  float glow = exp(-pow((side + .42) * 1.25, 2.));
  float mist = up > .07 ? exp(-pow((up - .07) * 5.2, 2.)) : exp(-pow((up - .07) * 4.6, 2.));
  float puff = cloud(vec3(d.xy / abs(d.z) * vec2(3., 9.) + vec2(0, cloud(vec3(d.xy / abs(d.z) * 5., 1.))), 3.));
  vec3 c = mix(vec3(.030, .031, .034), vec3(.62, .59, .54), mist * (.42 + .58 * glow));
  return c * (.62 + .76 * puff);
}

vec3 light(vec3 o, vec3 d) {
  vec3 n, m; float tone, other;
  float t = hit(o, d, 400., n, tone);
  vec3 back = sky(d);
  if (t >= 400.) return back;
  vec3 p = o + d * t + n * .001;
  float worn = cloud(p * vec3(1.3, 1.3, 1.3)) * .5 + cloud(p * 9.) * .25 + .62;
  vec3 paint = vec3(.105, .103, .100) * tone * worn;
  vec3 toSun = normalize(SUN + .05 * (vec3(rnd(), rnd(), rnd()) - .5));
  float sun = dot(n, toSun) > 0. && hit(p, toSun, 60., m, other) >= 60. ? dot(n, toSun) : 0.;
  float a = rnd() * 6.2832, z = rnd() * 2. - 1.;
  vec3 r = normalize(n + vec3(sqrt(1. - z * z) * vec2(cos(a), sin(a)), z) * .999);
  vec3 soft = hit(p, r, 60., m, other) >= 60. ? mix(vec3(.12), vec3(.62, .64, .68), r.y * .5 + .5) : vec3(.05);
  soft *= 1. + .8 * max(0., -r.x);
  vec3 c = paint * (sun * vec3(7.5, 6.8, 5.8) + soft);
  float haze = 1. - exp(-max(0., t - 17.) * .026);
  return mix(c, back, haze);
}

void main() {
  vec3 sum = vec3(0);
  vec2 at = vec2(gl_FragCoord.x, size.y - gl_FragCoord.y);
  seed = uint(at.x) * 1973u + uint(at.y) * 9277u + 7u; rnd();
  for (float i = 0.; i < size.z; i++) {
    vec2 px = (at - .5 + vec2(rnd(), rnd())) * size.w;
    vec3 target = vec3((px.x - 1415.68) / ZOOM, (257.282 - px.y) / ZOOM, 0);
    vec3 eye = vec3(0, EYE, -FAR);
    sum += min(light(eye, normalize(target - eye)), 1.5);
  }
  vec3 c = sum / size.z;
  c = pow(c, vec3(1. / 2.2));
  colour = vec4(c, 1);
}
