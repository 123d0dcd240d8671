import { readdirSync } from 'node:fs';
import { join, resolve } from 'node:path';

/** The files below a folder whose names end like this. */
export const filesIn = (folder: string, end: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith(end))
    .map(file => join(folder, file));

/** What the areas list for a tool: `fromAreas('pictures')` is what each `pictures.ts` in src exports as `pictures`. */
export async function fromAreas<T>(name: string): Promise<T[]> {
  const modules = await Promise.all(filesIn('src', `/${name}.ts`).map(file => import(resolve(file))));
  return modules.flatMap(module => module[name]);
}
