uniform vec4 place[BOXES];  // middle of a box; sine of its turn
uniform vec4 extent[BOXES]; // half its sides; how light its paint is

const vec3 SUN = normalize(vec3(-.80, .50, .28));
const float EYE = -2.3, FAR = 16., ZOOM = 130.6, NONE = 400.;

float cloud(vec3 p) { return noise(p) * .5 + noise(p * 2.1) * .27 + noise(p * 4.3) * .15 + noise(p * 8.7) * .08; }

float hit(vec3 o, vec3 d, float best, out vec3 n, out float tone) {
  for (int i = 0; i < BOXES; i++) {
    vec4 c = place[i], h = extent[i];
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
  vec2 at = d.xy / abs(d.z);
  float glow = exp(-pow((at.x + .30) * 1.15, 2.));
  float mist = exp(-pow((at.y - .09) * (at.y > .09 ? 6.6 : 4.2), 2.));
  float puff = cloud(vec3(at * vec2(3., 9.) + vec2(0, cloud(vec3(at * 5., 1.))), 3.));
  return mix(vec3(.030, .031, .034), vec3(.70, .665, .61), mist * (.45 + .55 * glow)) * (.70 + .60 * puff);
}

vec3 light(vec3 o, vec3 d) {
  vec3 n, m;
  float tone, other, t = hit(o, d, NONE, n, tone);
  vec3 back = sky(d);
  if (t == NONE) return back;
  vec3 p = o + d * t + n * .001;
  vec3 paint = vec3(.105, .103, .100) * tone * (cloud(p * 1.3) * .5 + cloud(p * 9.) * .25 + .62);
  vec3 toSun = normalize(SUN + .04 * (vec3(rnd(), rnd(), rnd()) - .5));
  float sun = dot(n, toSun) > 0. && hit(p, toSun, 60., m, other) == 60. ? dot(n, toSun) : 0.;
  float a = rnd() * 6.2832, z = rnd() * 2. - 1.;
  vec3 r = normalize(n + .999 * vec3(sqrt(1. - z * z) * vec2(cos(a), sin(a)), z));
  vec3 soft = hit(p, r, 60., m, other) == 60. ? mix(vec3(.12), vec3(.62, .64, .68), r.y * .5 + .5) : vec3(.05);
  vec3 c = paint * (sun * vec3(7.5, 6.8, 5.8) + soft * (1. + .8 * max(0., -r.x)));
  return mix(back, c, exp(-max(0., t - 17.) * .026));
}

void main() {
  start();
  vec3 sum = vec3(0), eye = vec3(0, EYE, -FAR);
  for (float i = 0.; i < view.w; i++) {
    vec2 at = somewhere();
    vec3 c = light(eye, normalize(vec3((at.x - 1415.68) / ZOOM, (257.282 - at.y) / ZOOM, 0) - eye));
    sum += pow(min(c, 1.), vec3(1. / 2.2));
  }
  float bottom = fade(900., 1306., gl_FragCoord.y < 0. ? 0. : (size.y - gl_FragCoord.y) * view.z + view.y);
  colour = vec4(mix(sum / view.w, vec3(.184, .184, .192), bottom * bottom), 1);
}
