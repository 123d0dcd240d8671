import type { Area } from '@/steel/records';
import { filesOf } from '../projects/office';
import type { State } from '../state';
import { userNamed } from '../users/names';
import { speech } from '../words';
import type { DayKey } from './records';

/** Who answers for a record. The chief of a workshop answers for the people of his own company. */
export function chiefOf(state: State, pid: number, { area, site }: DayKey): string {
  const { site_chief_name, shop_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  if (area === 'site') return site_chief_name ?? '';
  const chief = userNamed(state, shop_chief_name);
  return chief && (!site || chief.company === site) ? chief.name : '';
}

export function approverOf(state: State, pid: number, area: Area, lang?: string) {
  const name = filesOf(state).find(({ entry }) => entry.id === pid)?.pm_name;
  if (!name || userNamed(state, name)?.status) return null;
  const { say } = speech(lang);
  const text =
    area === 'shop'
      ? say(`Atölye saatlerini ${name} onaylar.`, `Werkstattstunden gibt ${name} frei.`, `${name} approves shop hours.`)
      : say(
          `Şantiye saatlerini ${name} onaylar.`,
          `Baustellenstunden gibt ${name} frei.`,
          `${name} approves site hours.`,
        );
  return { text };
}
