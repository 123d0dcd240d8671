import { wt } from '@/core/server/webDict';
import { type Lang, lang } from '@/core/texts';

/** What has a name in each language, in the user's; the Turkish one stands in for a missing one. */
export const nameIn = (named: Partial<Record<Lang, string | null>> | undefined) =>
  named?.[lang()] || named?.tr || wt('kur.not_set');
