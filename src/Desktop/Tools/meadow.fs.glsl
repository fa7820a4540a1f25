#version 330 core
// Flat grass to the horizon, two rows of hills around it, and the sky.
in vec2 spot;
uniform vec3 eye, forward, right, up;
out vec4 colour;

const vec3 zenith = vec3(0.38, 0.68, 0.89), haze = vec3(0.86, 0.94, 0.92);

void main()
{
    vec3 ray = normalize(forward + right * spot.x + up * spot.y);
    float around = atan(ray.x, ray.z);
    float far = 0.040 + 0.018 * sin(around * 13.0) + 0.008 * sin(around * 31.0 + 1.0);
    float near = 0.008 + 0.010 * sin(around * 17.0 + 2.0) + 0.005 * sin(around * 41.0);

    vec3 seen = mix(haze, zenith, smoothstep(0.0, 0.17, ray.y));
    seen = mix(seen, vec3(0.62, 0.78, 0.82), smoothstep(0.001, -0.001, ray.y - far));
    seen = mix(seen, vec3(0.56, 0.77, 0.62), smoothstep(0.001, -0.001, ray.y - near));
    if (ray.y < -0.01)
    {
        vec2 ground = (eye - ray * eye.y / ray.y).xz;
        float patches = sin(ground.x * 0.07 + 2.0 * sin(ground.y * 0.05)) * sin(ground.y * 0.08 + 2.0 * sin(ground.x * 0.04));
        vec3 grass = mix(vec3(0.50, 0.73, 0.31), vec3(0.62, 0.81, 0.38), 0.5 + 0.5 * patches);
        seen = mix(seen, grass, smoothstep(-0.01, -0.12, ray.y));
    }
    colour = vec4(seen, 1.0);
}
