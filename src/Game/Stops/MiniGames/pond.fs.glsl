#version 330 core
// The fishing pond seen from above: bank, water, the shadow of a fish, and the rings round the float at the origin.
in vec2 spot;
uniform float aspect, lens, time, progress, biteAt, rounds, sinceStrike; // sinceStrike is negative while the player waits
uniform vec3 eye, ahead, ground[2];
out vec4 colour;

const float reach = 2.45; // of a ring at its end, in metres
const vec3 green = vec3(0.36, 1.0, 0.3), red = vec3(1.0, 0.25, 0.22), foam = vec3(0.92, 0.99, 1.0);

float below(float value, float edge) { return smoothstep(edge + 0.012, edge - 0.012, value); }
float ring(float r, float radius, float width) { return below(abs(r - radius), width / 2.0); }

// Head at the origin, tail towards +x.
float fish(vec2 p)
{
    p.y += 0.09 * p.x * sin(p.x * 4.0 - time * 11.0);
    float body = length((p - vec2(0.5, 0.0)) / vec2(0.52, 0.21)) - 1.0;
    float tail = max(abs(p.y) - (p.x - 0.88) * 0.7, p.x - 1.3 + 0.3 * (0.2 - abs(p.y))) * 5.0;
    float fins = max(abs(p.y) - (p.x - 0.1) * 0.85, p.x - 0.52) * 5.0;
    return smoothstep(0.15, -0.15, min(body, min(tail, fins)));
}

void main()
{
    vec3 ray = ahead + (vec3(spot.x * aspect, 0.0, 0.0) + vec3(0.0, ahead.z, -ahead.y) * spot.y) * lens;
    vec2 p = (eye - ray * eye.y / ray.y).xz;
    float r = length(p);

    float shore = p.y + 0.1 * p.x * p.x + 0.13 * sin(p.x * 2.1 + 1.0) - 4.35;
    vec3 scene = mix(vec3(0.1, 0.42, 0.66), vec3(0.3, 0.76, 0.84), clamp(0.2 * r * r / 4.0 + 0.6 * smoothstep(-1.4, 0.0, shore), 0.0, 1.0));
    vec2 w = p * 2.3 + 0.7 * sin(p.yx * 1.9 + time * vec2(0.8, 0.6));
    scene += 0.055 * smoothstep(0.3, 0.0, abs(sin(w.x + time * 0.4) + sin(w.y * 1.2 - time * 0.5) * 0.9));

    // The fish circles in, holds the bait while the ring is green, and is off.
    float side = rounds * 2.4 + 2.6, facing = sinceStrike < 0.0 ? 1.0 : -1.0;
    float away = 0.25 + 2.0 * pow(max(0.0, 1.0 - progress / biteAt), 1.5) + max(sinceStrike, 0.0) * 5.0;
    vec2 along = vec2(cos(side), sin(side));
    float seen = smoothstep(0.0, 0.25, progress) * smoothstep(1.0, 0.94, progress) * (sinceStrike >= 0.0 && progress >= biteAt ? 0.0 : 1.0);
    scene = mix(scene, vec3(0.03, 0.17, 0.33), 0.7 * seen * fish(vec2(facing * (dot(p, along) - away - 0.65) + 0.65, dot(p, vec2(-along.y, along.x)))));

    // Where the ring will be green is marked on the water.
    bool bites = progress >= biteAt;
    float zone = below(r, reach + 0.09) - below(r, biteAt * reach), dashes = smoothstep(-0.3, 0.1, sin(atan(p.y, p.x) * 30.0));
    scene = mix(scene, green, zone * (bites ? 0.36 : 0.14));
    scene = mix(scene, foam, 0.7 * dashes * (ring(r, biteAt * reach, 0.035) + ring(r, reach + 0.09, 0.035)));

    if (sinceStrike < 0.0)
        for (int i = 1; i < 3; i++) {
            float phase = fract(progress + float(i) / 3.0);
            scene = mix(scene, foam, (0.5 - 0.5 * phase) * ring(r, phase * reach, 0.07));
        }
    else
        for (int i = 0; i < 3; i++) {
            float age = sinceStrike - 0.14 * float(i);
            scene = mix(scene, foam, step(0.0, age) * max(0.0, 0.9 - age) * ring(r, sqrt(max(age, 0.0)) * 2.0, 0.12));
        }
    scene = mix(scene, foam, 0.55 * ring(r, 0.33, 0.09));

    float radius = progress * reach, width = bites ? 0.24 : 0.15;
    scene = mix(scene, bites ? foam : vec3(0.3, 0.05, 0.1), 0.85 * ring(r, radius, width + 0.07));
    scene = mix(scene, bites ? green : red, ring(r, radius, width));

    scene = mix(scene, foam, 0.8 * ring(shore, -0.05 + 0.04 * sin(time * 1.6 + p.x * 3.0), 0.14));
    scene = mix(vec3(0.93, 0.82, 0.58), scene, below(shore, 0.0));
    scene = mix(mix(ground[0], ground[1], smoothstep(0.3, 1.6, shore)), scene, below(shore + 0.05 * sin(p.x * 7.0), 0.38));
    colour = vec4(scene, 1.0);
}
