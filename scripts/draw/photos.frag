uniform sampler2D solids; // middle, paint; half its sides, whether it is round; where its x points; where its y points
uniform sampler2D paints; // colour, how much it shines
uniform sampler2D view;   // eye, width of what it sees; target, whether it is indoors; where the light comes from; an arc and its strength

const float NONE = 1e4;
const float SEAM = 1., GRAVEL = 2., CONCRETE = 3., PAPER = 4., RUST = 5.;

struct Hit { float far; vec3 normal; vec3 at; vec3 sides; int paint; };

/** The nearest solid that a ray meets. */
Hit trace(vec3 from, vec3 way) {
  Hit hit = Hit(NONE, vec3(0), vec3(0), vec3(1), 0);
  for (int i = textureSize(solids, 0).x / 4; i-- > 0;) {
    vec4 middle = row(solids, 4 * i), sides = row(solids, 4 * i + 1);
    vec3 x = row(solids, 4 * i + 2).xyz, y = row(solids, 4 * i + 3).xyz;
    mat3 turn = mat3(x, y, cross(x, y));
    vec3 p = (from - middle.xyz) * turn, q = way * turn;
    vec3 mid = -p / q, half_ = abs(sides.xyz / q), enter = mid - half_, leave = mid + half_;
    float near = max(max(enter.x, enter.y), enter.z), end = min(min(leave.x, leave.y), leave.z);
    if (near > end || end < .0004 || near > hit.far) continue;
    vec3 normal = -sign(q) * step(enter.yzx, enter.xyz) * step(enter.zxy, enter.xyz);
    if (sides.w > 0.) {
      // A cylinder along y: the box around it is already met.
      float a = dot(q.xz, q.xz), b = dot(p.xz, q.xz), c = dot(p.xz, p.xz) - sides.x * sides.x, d = b * b - a * c;
      if (d < 0.) continue;
      float wall = (-b - sqrt(d)) / a, cap = enter.y;
      if (max(wall, cap) > min((-b + sqrt(d)) / a, leave.y)) continue;
      near = max(wall, cap);
      normal = wall > cap ? vec3((p + q * wall).xz / sides.x, 0).xzy : vec3(0, -sign(q.y), 0);
    }
    if (near < .0004 || near > hit.far) continue;
    hit = Hit(near, turn * normal, p + q * near, sides.xyz, int(middle.w));
  }
  return hit;
}

float cloud(vec3 p) { return noise(p) * .5 + noise(p * 2.1) * .27 + noise(p * 4.3) * .15 + noise(p * 8.7) * .08; }

vec3 around(vec3 way, float indoors) {
  if (indoors > 0.) return vec3(.27, .275, .28) + .75 * step(.9, way.y) + .08 * way.y;
  float high = max(way.y, 0.);
  vec3 blue = mix(vec3(.66, .74, .82), vec3(.20, .36, .62), pow(high, .55));
  vec2 at = way.xz / (high + .12);
  return mix(blue, vec3(.92, .93, .94), .85 * smoothstep(.46, .70, cloud(vec3(at * 1.1, 2))) * fade(0., .12, high));
}

/** What a surface looks like close by: its colour, and how much it shines. */
vec4 surface(Hit hit, vec3 p) {
  vec4 paint = row(paints, hit.paint);
  float kind = row(paints, hit.paint + textureSize(paints, 0).x / 2).x;
  float grain = noise(p * 90.), patches = cloud(p * 3.);
  if (kind == SEAM) paint *= .72 + .5 * pow(abs(sin(hit.at.x * 520. + 3. * cos(hit.at.z * 260.))), .6);
  else if (kind == GRAVEL) paint.rgb *= .55 + .5 * patches + .5 * noise(p * 14.) * grain;
  else if (kind == CONCRETE) paint.rgb *= .72 + .35 * patches + .12 * grain;
  else if (kind == RUST) paint.rgb = mix(paint.rgb, vec3(.30, .13, .055), smoothstep(.50, .72, cloud(p * 7.)) * (.6 + .4 * grain));
  else if (kind == PAPER) {
    vec2 at = hit.at.xz / hit.sides.xz;
    float line = floor(at.y * 17.), word = hash(vec3(floor(at.x * 13.), line, 3));
    float ink = step(abs(at.x), .82) * step(abs(at.y), .88) * step(.42, fract(at.y * 17.)) * step(.28, word);
    ink *= step(hash(vec3(line, 5, 1)), line > 9. ? .5 : .9);
    paint.rgb *= 1. - .72 * ink * (.7 + .3 * grain);
  } else paint.rgb *= .86 + .22 * patches + .05 * grain;
  return paint;
}

vec3 light(vec3 from, vec3 way) {
  vec4 target = row(view, 1);
  float indoors = target.w;
  Hit hit = trace(from, way);
  if (hit.far == NONE) return around(way, indoors);
  vec3 p = from + way * hit.far + hit.normal * .0006;
  vec4 paint = surface(hit, p);
  if (paint.w > 5.) return paint.rgb * 3.;

  vec3 jitter = vec3(random(), random(), random()) - .5;
  vec3 sun = normalize(normalize(row(view, 2).xyz) + (indoors > 0. ? .5 : .05) * jitter);
  float direct = max(0., dot(hit.normal, sun));
  if (direct > 0. && trace(p, sun).far < NONE) direct = 0.;

  float turn = random() * 6.2832, up = random() * 2. - 1.;
  vec3 any = normalize(hit.normal + .999 * vec3(sqrt(1. - up * up) * vec2(cos(turn), sin(turn)), up));
  Hit next = trace(p, any);
  vec3 soft = next.far < NONE ? row(paints, next.paint).rgb * (indoors > 0. ? .55 : .8) : around(any, indoors);

  vec3 lit = paint.rgb * (direct * (indoors > 0. ? vec3(1.25, 1.2, 1.1) : vec3(2.6, 2.4, 2.1)) + soft);
  vec4 arc = row(view, 3);
  vec3 toArc = arc.xyz - p;
  float reach = length(toArc);
  if (arc.w > 0. && trace(p, toArc / reach).far > reach - .03) {
    lit += paint.rgb * vec3(.8, .92, 1.2) * arc.w * max(0., dot(hit.normal, toArc / reach)) / (reach * reach + .01);
  }
  vec3 mirrored = reflect(way, normalize(hit.normal + .12 * jitter));
  float edge = .04 + .96 * pow(1. - max(0., -dot(way, hit.normal)), 5.);
  lit = mix(lit, around(mirrored, indoors), paint.w * (.25 + edge) * .5);
  vec3 air = indoors > 0. ? vec3(.30, .31, .32) : vec3(.66, .74, .82);
  return mix(air, lit, exp(-(indoors > 0. ? .012 : .006) * hit.far));
}

void main() {
  startRandom();
  vec4 eye = row(view, 0);
  vec3 ahead = normalize(row(view, 1).xyz - eye.xyz), side = normalize(cross(ahead, vec3(0, 1, 0))), up = cross(side, ahead);
  vec3 sum = vec3(0);
  for (float i = 0.; i < size.z; i++) {
    vec2 at = (somewhere() / size.xy - .5) * vec2(1, -size.y / size.x) * eye.w;
    vec3 way = normalize(ahead + at.x * side + at.y * up), lit = light(eye.xyz, way) * .62;
    vec4 arc = row(view, 3);
    lit += arc.w * vec3(.6, .75, 1.1) * exp(-70. * length(cross(arc.xyz - eye.xyz, way)) / length(arc.xyz - eye.xyz)) * 9.;
    // As a camera does it: more contrast in the middle, no white before the very end.
    sum += pow(clamp(lit * (2.51 * lit + .03) / (lit * (2.43 * lit + .59) + .14), 0., 1.), vec3(1. / 2.2));
  }
  vec2 corner = gl_FragCoord.xy / size.xy - .5;
  colour = vec4(sum / size.z * (1. - .35 * dot(corner, corner)), 1);
}
