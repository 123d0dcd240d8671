/** The file name in a Content-Disposition header: the first, should it give two; empty when it gives none. */
export function dispositionName(header: string | null): string {
  const found = /filename(?:\*\s*=\s*utf-8''([^;]*)|\s*=\s*"([^"]*)"|\s*=\s*([^;]*))/i.exec(header ?? '');
  return decoded((found?.[1] ?? found?.[2] ?? found?.[3] ?? '').trim());
}

export function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
