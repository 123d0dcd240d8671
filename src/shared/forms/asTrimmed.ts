import { mergeAs } from '@/core/mergeAs';

/** For `saveOver`: a text that is stored without the blank that keyboards add. */
export const asTrimmed = mergeAs((text: string) => text.trim());
