const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** Any value as text of an HTML page. Everything that a user or the server wrote goes through here. */
export const esc = (value: unknown): string => String(value ?? '').replace(/[&<>"']/g, sign => ENTITIES[sign] ?? sign);
