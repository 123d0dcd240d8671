import { readFile } from 'node:fs/promises';

// The scripts that the platform's pages load are built from the app's sources when somebody first asks for them.

const SCRIPTS: Record<string, string> = {
  'print-doc': 'src/webpages/docpage/install.ts',
  charts: 'src/webpages/charts/install.ts',
};

const built = new Map<string, Promise<string>>();

/** A source and all that it imports, as one script for a browser. */
export async function bundle(entry: string) {
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    entryPoints: [entry],
    bundle: true,
    minify: true,
    write: false,
    target: 'es2020',
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.jsx', '.js', '.json'],
    alias: { 'react-native': 'react-native-web' },
    define: { 'process.env': '{}', 'process.env.NODE_ENV': '"production"', __DEV__: 'false' },
  });
  return outputFiles[0]?.text ?? '';
}

/** The text of `/assets/<name>.js`. */
export function pageScript(name: string): Promise<string> | undefined {
  const entry = SCRIPTS[name];
  const script = built.get(name) ?? (entry ? bundle(entry) : undefined);
  if (script) built.set(name, script);
  return script;
}

/** What draws the pages of a PDF. It is large: `print-doc` fetches it for the first one. */
export const drawingScript = () => readFile('node_modules/html2canvas-pro/dist/html2canvas-pro.min.js', 'utf8');
