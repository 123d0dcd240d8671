import { onSent } from '@/core/offline/queue';
import type { Area } from '@/steel/records';
import { bodyIn } from './ownDay';
import { askDay, askParts, dayName, partsName } from './request';
import { keep } from './useKept';

// A day can go out when its screen is gone. Without signal the phone's copy would then show it as it was before.

const renew = (name: string, ask: Promise<unknown>) => ask.then(reply => keep(name, { reply })).catch(() => {});

onSent(({ pid, key, ops }) => {
  const [record, , date = '', area] = key.split(':');
  if (record !== 'daily' || !pid || !area) return;
  const body = bodyIn({ ops });
  if (body) {
    const day = { date, area: area as Area, site: body.site, sub: body.sub };
    renew(dayName(pid, day), askDay(pid, day));
  }
  if (ops.length > (body ? 1 : 0)) renew(partsName(pid, area), askParts(pid, area));
});
