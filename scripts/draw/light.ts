import type { Page } from 'playwright-core';

export type Shapes = Record<string, number[][]>;

type Picture = { width: number; height: number; shader: string; shapes: Shapes; type?: string; quality?: number };

/**
 * Runs a fragment shader for every pixel and answers the finished picture.
 * `shapes` are lists of four numbers, which the shader reads as `uniform vec4 name[…]`.
 */
export async function paint(page: Page, { type = 'image/png', quality = 1, ...picture }: Picture): Promise<Buffer> {
  const data = await page.evaluate(draw, { type, quality, ...picture });
  return Buffer.from(data.slice(data.indexOf(',') + 1), 'base64');
}

// Runs in the browser. Small tiles, because a processor that stands in for the graphics card gives up on long draws.
async function draw({ width, height, shader, shapes, type, quality }: Required<Picture>) {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true, antialias: false });
  const program = gl?.createProgram();
  if (!gl || !program) throw new Error('This Chromium draws no WebGL.');
  const corners = 'void main(){gl_Position=vec4(vec2(gl_VertexID&1,gl_VertexID>>1)*4.-1.,0,1);}';
  for (const [kind, code] of [[gl.VERTEX_SHADER, corners], [gl.FRAGMENT_SHADER, shader]] as const) {
    const part = gl.createShader(kind);
    if (!part) throw new Error('No shader.');
    gl.shaderSource(part, `#version 300 es\n${code}`);
    gl.compileShader(part);
    if (!gl.getShaderParameter(part, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(part) ?? 'Bad shader.');
    gl.attachShader(program, part);
  }
  gl.linkProgram(program);
  gl.useProgram(program);
  for (const [name, list] of Object.entries(shapes)) gl.uniform4fv(gl.getUniformLocation(program, name), list.flat());
  gl.enable(gl.SCISSOR_TEST);
  const side = 128;
  for (let y = 0; y < height; y += side) {
    for (let x = 0; x < width; x += side) {
      gl.scissor(x, y, side, side);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      gl.finish();
    }
  }
  return canvas.toDataURL(type, quality);
}
