/** Few browsers have a share sheet: the text is copied. */
export const shareText = (text: string) => navigator.clipboard.writeText(text);
