const CODES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const SIGNS = Object.fromEntries(Object.entries(CODES).map(([sign, code]) => [code, sign]));

/** Any value as text of an HTML page or a drawing. Everything that a user or the server wrote goes through here. */
export const esc = (value: unknown): string => String(value ?? '').replace(/[&<>"']/g, sign => CODES[sign] ?? sign);

/** The text as it was before. */
export const unesc = (markup: string) => markup.replace(/&(?:amp|lt|gt|quot|#39);/g, code => SIGNS[code] ?? code);
