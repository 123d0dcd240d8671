import type { KpiTile } from '@/kit/KpiGrid';
import { openHref } from '@/shell/links/openHref';
import { parseRich, textOf } from './parseRich';
import type { KbarItem } from './records';

/** The server's key figures as tiles of a `KpiGrid`. */
export const kbarItems = (items?: readonly KbarItem[] | null): KpiTile[] =>
  (items ?? []).map(({ label, v, sub, bad, href }) => {
    const segments = parseRich(v);
    const value = textOf(segments.filter(({ small }) => !small)).trim();
    const unit = textOf(segments.filter(({ small }) => small)).trim();
    return {
      label,
      main: [[value, unit]],
      subs: sub ? [{ t: sub }] : [],
      bad,
      onPress: href ? () => openHref(href, label) : undefined,
    };
  });
