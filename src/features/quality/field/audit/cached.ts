import { failureOf } from '@/core/server/failure';
import { fileIn, readText, writeText } from '@/platform/files';

const fileOf = (key: string) => fileIn('documents', `tavik-cache-${key}.json`);

/** The reply, or without a connection the last one that the phone has kept, marked `stale`. */
export async function cached<T extends object>(key: string, fetch: () => Promise<T>): Promise<T & { stale?: boolean }> {
  try {
    const reply = await fetch();
    await writeText(fileOf(key), JSON.stringify(reply)).catch(() => {});
    return reply;
  } catch (error) {
    const kept = failureOf(error).kind === 'net' ? await cacheGet<T>(key) : null;
    if (!kept) throw error;
    return { ...kept, stale: true };
  }
}

async function cacheGet<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse(await readText(fileOf(key)));
  } catch {
    return null;
  }
}
