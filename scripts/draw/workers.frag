uniform vec4 bone[2 * BONES];      // from, radius; to, radius
uniform vec4 kind[BONES];          // paint, softness, what it is
uniform vec4 piece[2 * PIECES];    // middle of the box around it, first bone; half the box, end of its bones
uniform vec4 body[9 * BODIES];     // see figure.ts
uniform vec4 paints[PAINTS];

const vec3 SUN = normalize(vec3(-.80, .50, .12));
const float EYE = -2.3, FAR = 16., ZOOM = 300.;
const float HARD = 0., TORSO = 1., THIGH = 2., CLOTH = 3., FACE = 4., BOARD = 5.;

struct Near { float d; float paint; float what; int who; };

float smin(float a, float b, float k) { float h = max(k - abs(a - b), 0.) / k; return min(a, b) - h * h * k * .25; }
float egg(vec3 p, vec3 r) { float k = length(p / r); return k * (k - 1.) / length(p / (r * r)); }
float box(vec3 p, vec3 half_) { vec3 q = abs(p) - half_; return length(max(q, 0.)) + min(max(q.x, max(q.y, q.z)), 0.); }
float limb(vec3 p, vec3 a, vec3 b, float ra, float rb) {
  vec3 v = b - a;
  float h = clamp(dot(p - a, v) / dot(v, v), 0., 1.);
  return length(p - a - v * h) - mix(ra, rb, h);
}
float board(vec3 p, vec4 a, vec4 b, vec3 side) {
  vec3 along = normalize(b.xyz - a.xyz);
  side = normalize(side - along * dot(side, along));
  p -= (a.xyz + b.xyz) * .5;
  return box(vec3(dot(p, side), dot(p, along), dot(p, cross(side, along))), vec3(b.w, length(b.xyz - a.xyz) * .5, a.w)) - .004;
}

vec3 inHead(vec3 p, int who) {
  vec4 c = body[9 * who + 6];
  vec3 x = body[9 * who + 7].xyz, y = body[9 * who + 8].xyz;
  p -= c.xyz;
  return vec3(dot(p, x), dot(p, y), dot(p, cross(x, y))) / c.w;
}

// A head in its own frame: x to its side, y up, z where it looks.
void head(vec3 p, int who, inout Near near) {
  vec4 paint = body[9 * who + 5];
  p.x = abs(p.x);
  float face = egg(p - vec3(0, .028, -.012), vec3(.075, .090, .098));
  face = smin(face, limb(p, vec3(0, -.035, .034), vec3(0, -.094, .060), .050, .022), .045);
  face = smin(face, limb(p, vec3(.050, -.050, .002), vec3(.018, -.100, .056), .016, .014), .03);
  face = smin(face, limb(p, vec3(.014, .024, .080), vec3(.050, .019, .064), .010, .010), .018);
  face = -smin(-face, length(p - vec3(.031, .000, .101)) - .017, .014);
  face = smin(face, length(p - vec3(.031, .000, .0725)) - .0135, .004);
  face = smin(face, limb(p, vec3(0, .012, .086), vec3(0, -.032, .103), .006, .011), .012);
  face = smin(face, limb(p, vec3(0, -.066, .077), vec3(.018, -.067, .070), .009, .006), .012);
  face = smin(face, egg(p - vec3(.079, -.006, -.008), vec3(.011, .032, .020)), .008);
  if (face < near.d) near = Near(face, paint.x, FACE, who);
  float hair = max(egg(p - vec3(0, .012, -.022), vec3(.084, .100, .098)), p.z - .026 + .3 * max(0., -p.y));
  if (hair < near.d) near = Near(hair, paint.y, HARD, who);
  float helmet = egg(p - vec3(0, .040, -.008), vec3(.106, .118, .132)) - .005 * fade(.022, .014, p.x);
  helmet = -smin(-helmet, p.y - .036, .008);
  float brim = (length(vec2(p.x / .108, (p.z - .030) / .150)) - 1.) * .108;
  helmet = smin(helmet, max(brim, abs(p.y - .040 + .25 * max(0., p.z - .10)) - .004), .012);
  if (helmet < near.d) near = Near(helmet, paint.z, HARD, who);
  float strap = min(limb(p, vec3(.082, .03, .012), vec3(.058, -.070, .026), .004, .004),
                    limb(p, vec3(.058, -.070, .026), vec3(0, -.118, .046), .004, .004));
  if (strap < near.d) near = Near(strap, 0., HARD, who);
}

// The nearest surface; what is farther than `reach` is only known by the box around it.
Near map(vec3 p, float reach) {
  Near near = Near(9., 0., HARD, 0);
  for (int who = 0; who < BODIES; who++) {
    vec4 middle = body[9 * who], half_ = body[9 * who + 1];
    float away = box(p - middle.xyz, half_.xyz);
    if (away > reach) { near.d = min(near.d, away); continue; }
    vec4 face = body[9 * who + 6];
    if (face.w > 0.) {
      away = length(p - face.xyz) - .19;
      if (away > reach) near.d = min(near.d, away); else head(inHead(p, who), who, near);
    }
    for (int i = int(middle.w); i < int(half_.w); i++) {
      vec4 from = piece[2 * i], to = piece[2 * i + 1];
      away = box(p - from.xyz, to.xyz);
      if (away > reach) { near.d = min(near.d, away); continue; }
      float whole = 9., closest = 9.;
      vec4 is = vec4(0);
      for (int j = int(from.w); j < int(to.w); j++) {
        vec4 a = bone[2 * j], b = bone[2 * j + 1], k = kind[j];
        float d = k.z == BOARD ? board(p, a, b, body[9 * who + 4].xyz) : limb(p, a.xyz, b.xyz, a.w, b.w);
        if (d < closest) { closest = d; is = k; }
        whole = smin(whole, d, k.y);
      }
      if (whole < near.d) near = Near(whole, is.x, is.z, who);
    }
  }
  return near;
}

float ridge(float n) { n = 1. - abs(2. * n - 1.); return n * n; }
float folds(vec3 p) {
  vec3 q = p * vec3(6, 12, 6) + 1.8 * vec3(noise(p * 6.), noise(p * 6. + 9.), noise(p * 6. + 5.));
  return .015 * ridge(noise(q)) + .004 * ridge(noise(q * 2.3));
}

float band(float x, float at, float half_) { return fade(half_ + .003, half_ - .003, abs(x - at)); }

// What is worn over the clothes: x the harness, y reflecting bands, z the zip.
vec3 worn(vec3 p, Near near) {
  if (near.what != TORSO && near.what != THIGH) return vec3(0);
  vec3 q = p - body[9 * near.who + 2].xyz, across = body[9 * near.who + 4].xyz;
  if (near.what == THIGH) return vec3(band(length(q), .245, .018), 0, 0);
  float x = dot(q, across), y = dot(q, body[9 * near.who + 3].xyz);
  float strap = max(band(abs(x), .045 + .12 * abs(y - .30), .017) * step(.1, y),
                    max(band(y, .10, .022), band(y, .30, .015) * step(abs(x), .08)));
  float shine = max(max(band(y, .19, .022), band(y, .04, .022)), band(abs(x), .105, .02) * step(.2, y));
  return vec3(strap, shine * (1. - strap) * body[9 * near.who + 5].w, band(x, 0., .003));
}

float surface(vec3 p) {
  Near near = map(p, .004);
  if (near.what < TORSO || near.what > CLOTH) return near.d;
  vec3 over = worn(p, near);
  return near.d - folds(p) * (1. - .7 * over.x) - .006 * over.x + .004 * over.z;
}

vec3 normal(vec3 p) {
  vec2 e = vec2(.0014, -.0014);
  return normalize(e.xyy * surface(p + e.xyy) + e.yyx * surface(p + e.yyx) + e.yxy * surface(p + e.yxy) + e.xxx * surface(p + e.xxx));
}

float spot(vec2 p, vec2 at, vec2 r) { return fade(1.25, .75, length((p - at) / r)); }

vec3 tint(vec3 p, Near near) {
  vec3 paint = paints[int(near.paint)].rgb;
  vec3 over = worn(p, near);
  paint = mix(mix(paint, paints[1].rgb, over.y), paints[0].rgb, over.x);
  if (near.what != FACE) return paint;
  vec3 q = inHead(p, near.who), hair = paints[int(body[9 * near.who + 5].y)].rgb;
  if (q.z < .02) return paint;
  vec2 at = vec2(abs(q.x), q.y);
  float beard = body[9 * near.who + 7].w * max(fade(-.046, -.058, q.y - .9 * max(0., at.x - .030)), .8 * spot(at, vec2(.010, -.050), vec2(.018, .006)));
  paint = mix(paint, hair, beard * .9);
  paint = mix(paint, paint * vec3(.72, .48, .45), spot(at, vec2(0, -.066), vec2(.023, .006)));
  paint = mix(paint, hair, .8 * spot(at, vec2(.033, .0185), vec2(.019, .0042)));
  return mix(paint, vec3(.014), .8 * spot(at, vec2(.031, .001), vec2(.013, .0042)));
}

vec4 light(vec3 o, vec3 d) {
  float t = 15.;
  Near near;
  for (int i = 0; i < 90; i++) {
    near = map(o + d * t, .03);
    if (near.d < .0012 || t > 17.2) break;
    t += near.d * .9;
  }
  vec3 p = o + d * t;
  if (t > 17.2) {
    p = o + d * (-o.z / d.z);
    return vec4(0, 0, 0, p.y < 0. ? .38 * fade(.07, 0., map(p + vec3(-.025, .025, -.03), .08).d) * fade(-.70, -.56, p.y) : 0.);
  }
  vec3 n = normal(p);
  float sun = max(dot(n, SUN), 0.), lit = sun, far = .02;
  for (int i = 0; i < 24 && lit > .01 && far < 1.2; i++) {
    float h = map(p + n * .004 + SUN * far, .1).d;
    lit = min(lit, max(0., 14. * h / far) * sun);
    far += max(h, .012);
  }
  float open = 0.;
  for (float i = 1.; i < 6.; i++) open += (i * .022 - map(p + n * i * .022, .12).d) / exp2(i);
  open = clamp(1. - 16. * open, 0., 1.);
  vec3 soft = mix(vec3(.26, .25, .235), vec3(.62, .64, .68), n.y * .5 + .5) * (.75 - .45 * n.x) * open;
  vec3 c = tint(p, near) * (lit * vec3(5.0, 4.5, 3.8) + soft);
  c += pow(1. - max(0., dot(n, -d)), 3.) * open * vec3(.10, .098, .09);
  if (near.what == HARD) c += .3 * pow(max(0., dot(n, normalize(SUN - d))), 40.) * lit;
  return vec4(c, 1);
}

void main() {
  start();
  vec4 sum = vec4(0), low = vec4(1), high = vec4(0);
  float count = 0.;
  // Four samples do where they agree; the rest is for edges.
  while (count < 4. || (count < view.w && any(greaterThan(high - low, vec4(.06))))) {
    vec2 at = somewhere();
    vec3 eye = vec3(0, EYE, -FAR);
    vec4 c = light(eye, normalize(vec3((at.x - 600.) / ZOOM, (280. - at.y) / ZOOM, 0) - eye));
    c.rgb = mix(vec3(dot(c.rgb, vec3(.3, .59, .11))), c.rgb, .5);
    c = vec4(pow(min(c.rgb, 1.), vec3(1. / 2.2)) * c.a, c.a);
    sum += c; low = min(low, c); high = max(high, c); count++;
  }
  colour = sum / count;
}
