import type { Area } from '@/steel/records';
import { filesOf } from '../projects/office';
import type { State } from '../state';
import { userNamed } from '../users/names';
import { speech } from '../words';
import type { DayKey } from './records';

/** Whoever has left answers for nothing. */
function activeNamed(state: State, name?: string | null) {
  const user = userNamed(state, name);
  return user?.status ? undefined : user;
}

/** Who answers for a record. The chief of a workshop answers for the people of his own company. */
export function chiefOf(state: State, pid: number, { area, site }: DayKey): string {
  const { site_chief_name, shop_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  if (area === 'site') return activeNamed(state, site_chief_name)?.name ?? '';
  const chief = activeNamed(state, shop_chief_name);
  return chief && (!site || chief.company === site) ? chief.name : '';
}

export function approverOf(state: State, pid: number, area: Area, lang?: string) {
  const name = activeNamed(state, filesOf(state).find(({ entry }) => entry.id === pid)?.pm_name)?.name;
  if (!name) return null;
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
