/** A browser takes a page of any length. */
export const fitPage = async (html: string) => html;
