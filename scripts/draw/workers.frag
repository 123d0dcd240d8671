uniform sampler2D bones;  // from, radius; to, radius
uniform sampler2D kinds;  // paint, softness, surface
uniform sampler2D pieces; // middle of the box around it, first bone; half the box, end of its bones
uniform sampler2D bodies; // the rows below
uniform sampler2D paints;

const int MIDDLE = 0, HALF = 1, SEAT = 2, UP = 3, SIDE = 4, FACE = 5, FACE_SIDE = 6, FACE_UP = 7, WEARS = 8, ROWS = 9;
const float HARD = 0., TORSO = 1., THIGH = 2., CLOTH = 3., BOARD = 4., SKIN = 5.;
const float BLACK = 0., SILVER = 23.;

const vec3 SUN = normalize(vec3(-.80, .50, .12)), EYE = vec3(0, -2.3, -16);
const vec2 ORIGIN = vec2(600, 280); // the middle of the beam's top edge
const float METRE = 300., BEHIND = 17.2;

struct Near { float far; float paint; float surface; int who; };

vec4 of(int who, int what) { return row(bodies, who * ROWS + what); }

float melt(float a, float b, float soft) {
  float h = max(soft - abs(a - b), 0.) / soft;
  return min(a, b) - h * h * soft * .25;
}
float carve(float a, float b, float soft) { return -melt(-a, b, soft); }

float ball(vec3 p, vec3 middle, float r) { return length(p - middle) - r; }
float egg(vec3 p, vec3 middle, vec3 r) {
  p -= middle;
  float k = length(p / r);
  return k * (k - 1.) / length(p / (r * r));
}
float box(vec3 p, vec3 half_) {
  vec3 q = abs(p) - half_;
  return length(max(q, 0.)) + min(max(q.x, max(q.y, q.z)), 0.);
}
float limb(vec3 p, vec3 a, vec3 b, float ra, float rb) {
  vec3 way = b - a;
  float h = clamp(dot(p - a, way) / dot(way, way), 0., 1.);
  return length(p - a - way * h) - mix(ra, rb, h);
}
float board(vec3 p, vec4 a, vec4 b, vec3 side) {
  vec3 way = normalize(b.xyz - a.xyz);
  side = normalize(side - way * dot(side, way));
  p -= (a.xyz + b.xyz) * .5;
  vec3 half_ = vec3(b.w, length(b.xyz - a.xyz) * .5, a.w);
  return box(vec3(dot(p, side), dot(p, way), dot(p, cross(side, way))), half_) - .004;
}

/** In the frame of a head: x to its side, y up, z where it looks. */
vec3 inHead(vec3 p, int who) {
  vec4 face = of(who, FACE);
  vec3 x = of(who, FACE_SIDE).xyz, y = of(who, FACE_UP).xyz;
  p -= face.xyz;
  return vec3(dot(p, x), dot(p, y), dot(p, cross(x, y))) / face.w;
}

void take(inout Near near, float far, float paint, float surface, int who) {
  if (far < near.far) near = Near(far, paint, surface, who);
}

void head(vec3 p, int who, inout Near near) {
  vec4 wears = of(who, WEARS);
  p.x = abs(p.x);

  float face = egg(p, vec3(0, .028, -.012), vec3(.075, .090, .098));
  face = melt(face, limb(p, vec3(0, -.035, .034), vec3(0, -.094, .060), .050, .022), .045);         // jaw
  face = melt(face, limb(p, vec3(.050, -.050, .002), vec3(.018, -.100, .056), .016, .014), .030);
  face = melt(face, limb(p, vec3(.014, .024, .080), vec3(.050, .019, .064), .010, .010), .018);     // brow
  face = carve(face, ball(p, vec3(.031, 0, .101), .017), .014);                                     // eye
  face = melt(face, ball(p, vec3(.031, 0, .0725), .0135), .004);
  face = melt(face, limb(p, vec3(0, .012, .086), vec3(0, -.032, .103), .006, .011), .012);          // nose
  face = melt(face, limb(p, vec3(0, -.066, .077), vec3(.018, -.067, .070), .009, .006), .012);      // lips
  face = melt(face, egg(p, vec3(.079, -.006, -.008), vec3(.011, .032, .020)), .008);                // ear
  take(near, face, wears.x, SKIN, who);

  float hair = egg(p, vec3(0, .012, -.022), vec3(.084, .100, .098));
  take(near, max(hair, p.z - .026 + .3 * max(0., -p.y)), wears.y, HARD, who);

  float helmet = egg(p, vec3(0, .040, -.008), vec3(.106, .118, .132)) - .005 * fade(.022, .014, p.x);
  helmet = carve(helmet, p.y - .036, .008);
  float brim = (length(vec2(p.x / .108, (p.z - .030) / .150)) - 1.) * .108;
  helmet = melt(helmet, max(brim, abs(p.y - .040 + .25 * max(0., p.z - .10)) - .004), .012);
  take(near, helmet, wears.z, HARD, who);

  vec3 cheek = vec3(.058, -.070, .026);
  float strap = min(limb(p, vec3(.082, .03, .012), cheek, .004, .004), limb(p, cheek, vec3(0, -.118, .046), .004, .004));
  take(near, strap, BLACK, HARD, who);
}

/** The nearest surface. Of what is farther away than `reach`, only the box around it counts. */
Near map(vec3 p, float reach) {
  Near near = Near(9., 0., HARD, 0);
  for (int who = textureSize(bodies, 0).x / ROWS; who-- > 0;) {
    vec4 middle = of(who, MIDDLE), half_ = of(who, HALF);
    float away = box(p - middle.xyz, half_.xyz);
    if (away > reach) { near.far = min(near.far, away); continue; }

    away = ball(p, of(who, FACE).xyz, .19);
    if (away > reach) near.far = min(near.far, away); else head(inHead(p, who), who, near);

    for (int i = int(middle.w); i < int(half_.w); i++) {
      vec4 from = row(pieces, 2 * i), to = row(pieces, 2 * i + 1);
      away = box(p - from.xyz, to.xyz);
      if (away > reach) { near.far = min(near.far, away); continue; }
      float whole = 9., closest = 9.;
      vec4 kind;
      for (int j = int(from.w); j < int(to.w); j++) {
        vec4 a = row(bones, 2 * j), b = row(bones, 2 * j + 1), k = row(kinds, j);
        float far = k.z == BOARD ? board(p, a, b, of(who, SIDE).xyz) : limb(p, a.xyz, b.xyz, a.w, b.w);
        if (far < closest) { closest = far; kind = k; }
        whole = melt(whole, far, k.y);
      }
      take(near, whole, kind.x, kind.z, who);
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

/** What lies over the clothes: x the harness, y the vest's reflecting bands, z a zip. */
vec3 over(vec3 p, Near near) {
  if (near.surface != TORSO && near.surface != THIGH) return vec3(0);
  vec4 seat = of(near.who, SEAT);
  p -= seat.xyz;
  if (near.surface == THIGH) return vec3(band(length(p), .245, .018), 0, 0);
  float x = dot(p, of(near.who, SIDE).xyz), y = dot(p, of(near.who, UP).xyz);
  float braces = band(abs(x), .045 + .12 * abs(y - .30), .017) * step(.1, y);
  float belts = max(band(y, .10, .022), band(y, .30, .015) * step(abs(x), .08));
  float harness = max(braces, belts);
  float shine = max(max(band(y, .19, .022), band(y, .04, .022)), band(abs(x), .105, .02) * step(.2, y));
  return vec3(harness, seat.w * shine * (1. - harness), band(x, 0., .003));
}

float relief(vec3 p) {
  Near near = map(p, .004);
  if (near.surface < TORSO || near.surface > CLOTH) return near.far;
  vec3 worn = over(p, near);
  return near.far - folds(p) * (1. - .7 * worn.x) - .006 * worn.x + .004 * worn.z;
}

vec3 normal(vec3 p) {
  vec2 e = vec2(.0014, -.0014);
  return normalize(e.xyy * relief(p + e.xyy) + e.yyx * relief(p + e.yyx) + e.yxy * relief(p + e.yxy) + e.xxx * relief(p + e.xxx));
}

float spot(vec2 p, float x, float y, float wide, float high) { return fade(1.25, .75, length((p - vec2(x, y)) / vec2(wide, high))); }

vec3 tint(vec3 p, Near near) {
  vec3 paint = row(paints, int(near.paint)).rgb, worn = over(p, near);
  if (near.surface != SKIN) return mix(mix(paint, row(paints, int(SILVER)).rgb, worn.y), row(paints, int(BLACK)).rgb, worn.x);
  p = inHead(p, near.who);
  if (p.z < .02) return paint;
  p.x = abs(p.x);
  vec3 hair = row(paints, int(of(near.who, WEARS).y)).rgb;
  float beard = max(fade(-.046, -.058, p.y - .9 * max(0., p.x - .030)), .8 * spot(p.xy, .010, -.050, .018, .006));
  paint = mix(paint, hair, .9 * beard * of(near.who, FACE_SIDE).w);
  paint = mix(paint, paint * vec3(.72, .48, .45), spot(p.xy, 0., -.066, .023, .006));
  paint = mix(paint, hair, .8 * spot(p.xy, .033, .0185, .019, .0042));
  return mix(paint, vec3(.014), .8 * spot(p.xy, .031, .001, .013, .0042));
}

float sunlight(vec3 p, vec3 n) {
  float direct = max(dot(n, SUN), 0.), lit = direct, far = .02;
  for (int i = 0; i < 24 && lit > .01 && far < 1.2; i++) {
    float gap = map(p + n * .004 + SUN * far, .1).far;
    lit = min(lit, max(0., 14. * gap / far) * direct);
    far += max(gap, .012);
  }
  return lit;
}

/** How much of the sky reaches a point: less in corners. */
float openness(vec3 p, vec3 n) {
  float hidden = 0.;
  for (float i = 1.; i < 6.; i++) hidden += (i * .022 - map(p + n * i * .022, .12).far) / exp2(i);
  return clamp(1. - 16. * hidden, 0., 1.);
}

/** On the beam and on the card, legs and bag leave a soft shade. */
vec4 shade(vec3 way) {
  vec3 p = EYE - way * EYE.z / way.z;
  if (p.y > 0.) return vec4(0);
  return vec4(0, 0, 0, .38 * fade(.07, 0., map(p + vec3(-.025, .025, -.03), .08).far) * fade(-.70, -.56, p.y));
}

vec4 light(vec3 way) {
  float far = 15.;
  Near near;
  for (int i = 0; i < 90 && far < BEHIND; i++) {
    near = map(EYE + way * far, .03);
    if (near.far < .0012) break;
    far += near.far * .9;
  }
  if (far >= BEHIND) return shade(way);
  vec3 p = EYE + way * far, n = normal(p);
  float sun = sunlight(p, n), open = openness(p, n);
  vec3 soft = mix(vec3(.26, .25, .235), vec3(.62, .64, .68), n.y * .5 + .5) * (.75 - .45 * n.x) * open;
  vec3 lit = tint(p, near) * (sun * vec3(5.0, 4.5, 3.8) + soft);
  lit += pow(1. - max(0., dot(n, -way)), 3.) * open * vec3(.10, .098, .09);
  if (near.surface == HARD) lit += .3 * pow(max(0., dot(n, normalize(SUN - way))), 40.) * sun;
  return vec4(mix(vec3(dot(lit, vec3(.3, .59, .11))), lit, .5), 1);
}

void main() {
  startRandom();
  vec4 sum = vec4(0), low = vec4(1), high = vec4(0);
  float count = 0.;
  // Four samples do where they agree; the rest is for edges.
  while (count < 4. || (count < size.z && any(greaterThan(high - low, vec4(.06))))) {
    vec2 at = (somewhere() - ORIGIN) / METRE;
    vec4 c = light(normalize(vec3(at.x, -at.y, 0) - EYE));
    c.rgb = pow(min(c.rgb, 1.), vec3(1. / 2.2)) * c.a;
    sum += c;
    low = min(low, c);
    high = max(high, c);
    count++;
  }
  colour = sum / count;
}
