import { readFileSync, writeFileSync } from 'node:fs';
import type { Page } from 'playwright-core';

export const asset = (file: string) => new URL(`../../assets/${file}`, import.meta.url);

const source = (file: string) => readFileSync(new URL(file, import.meta.url), 'utf8');

type Painting = {
  file: string;
  width: number;
  height: number;
  shader: string;
  /** Rows of four numbers; the shader reads each list as a texture of that name. */
  lists: Record<string, number[][]>;
  /** The most rays for one pixel. */
  samples: number;
  quality: number;
};

/** Computes a picture of `assets/` with a fragment shader. */
export async function paint(page: Page, { file, shader, ...painting }: Painting) {
  const code = `#version 300 es\n${source('common.glsl')}${source(shader)}`;
  const picture = await page.evaluate(run, { code, ...painting });
  const bytes = Buffer.from(picture.slice(picture.indexOf(',') + 1), 'base64');
  writeFileSync(asset(file), bytes);
  console.log(`${file}: ${Math.round(bytes.length / 1000)} KB`);
}

// Runs in the browser, and so can call nothing of this file.
function run({ width, height, samples, quality, code, lists }: Omit<Painting, 'file' | 'shader'> & { code: string }) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true });
  const program = gl?.createProgram();
  if (!gl || !program) throw new Error('This Chromium has no WebGL.');

  const wholeCanvas = '#version 300 es\nvoid main(){gl_Position=vec4(vec2(gl_VertexID&1,gl_VertexID>>1)*4.-1.,0,1);}';
  for (const [type, text] of [[gl.VERTEX_SHADER, wholeCanvas] as const, [gl.FRAGMENT_SHADER, code] as const]) {
    const part = gl.createShader(type) as WebGLShader;
    gl.shaderSource(part, text);
    gl.compileShader(part);
    if (!gl.getShaderParameter(part, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(part) ?? 'Bad shader');
    gl.attachShader(program, part);
  }
  gl.linkProgram(program);
  gl.useProgram(program);
  gl.uniform3f(gl.getUniformLocation(program, 'size'), width, height, samples);

  for (const [unit, [name, list]] of Object.entries(lists).entries()) {
    gl.activeTexture(gl.TEXTURE0 + unit);
    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA32F, list.length, 1, 0, gl.RGBA, gl.FLOAT, new Float32Array(list.flat()));
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.NEAREST);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.NEAREST);
    gl.uniform1i(gl.getUniformLocation(program, name), unit);
  }

  // In small tiles: the browser gives up on a draw that takes too long.
  const tile = 64;
  gl.enable(gl.SCISSOR_TEST);
  for (let y = 0; y < height; y += tile) {
    for (let x = 0; x < width; x += tile) {
      gl.scissor(x, y, tile, tile);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      gl.finish();
    }
  }
  return canvas.toDataURL('image/webp', quality);
}
