import { wt } from '@/core/server/webDict';
import type { OwnLevel, UserAdminData } from './records';

/** The level of a section, as a row of a list that several people may change. */
export type LevelRow = { key: string; level: OwnLevel };

export type Levels = Readonly<Record<string, OwnLevel | undefined>>;

/** In one order, so that a level that was changed back reads as before. */
export const levelRows = (levels: Levels): LevelRow[] =>
  Object.keys(levels)
    .sort()
    .flatMap(key => (levels[key] ? [{ key, level: levels[key] }] : []));

export const levelsIn = (rows: readonly LevelRow[]): Record<string, OwnLevel> =>
  Object.fromEntries(rows.map(({ key, level }) => [key, level]));

/** What differs from the level that the section has anyway. */
export const setLevel = (rows: readonly LevelRow[], key: string, level: OwnLevel, base: OwnLevel = 'n') =>
  levelRows({ ...levelsIn(rows), [key]: level === base ? undefined : level });

const NAMES = { n: 'perm.none', r: 'perm.read', w: 'perm.write' };

export const levelName = (level: OwnLevel = 'n') => wt(NAMES[level]);

export const levelsText = ({ sections }: Pick<UserAdminData, 'sections'>, rows: readonly LevelRow[]) =>
  rows
    .map(({ key, level }) => `${sections.find(section => section.key === key)?.name ?? key}: ${levelName(level)}`)
    .join(', ');
