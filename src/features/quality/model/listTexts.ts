import type { StandardChecklist } from '../records';

/** What a standard checklist asks for; nothing when there is none, or none that can be read. */
export function listTexts(list: Pick<StandardChecklist, 'items_json'> | undefined): string[] {
  try {
    const texts = JSON.parse(list?.items_json ?? '');
    return Array.isArray(texts) ? texts.map(String) : [];
  } catch {
    return [];
  }
}
