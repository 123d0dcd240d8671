import { type LevelRow, levelRows, levelsIn } from './levels';
import type { Role, UserAdminData } from './records';

export type RoleForm = {
  tr: string;
  de: string;
  en: string;
  /** In Turkish; the other languages are written elsewhere. */
  desc: string;
  /** The role that a new one starts from. */
  base: string;
  perms: LevelRow[];
};

const FIRST_BASE = 'site_manager';

export function roleForm({ roles }: Pick<UserAdminData, 'roles'>, role?: Role): RoleForm {
  const [tr = '', de = '', en = ''] = role?.names ?? [];
  const { perms } = role ?? roles.find(({ key }) => key === FIRST_BASE) ?? { perms: {} };
  return { tr, de, en, desc: role?.descs[0] ?? '', base: role ? '' : FIRST_BASE, perms: levelRows(perms) };
}

export const roleBody = ({ tr, de, en, desc, base, perms }: RoleForm, stored?: Role) => ({
  key: stored?.key ?? '',
  names: [tr, de, en],
  descs: [desc, stored?.descs[1] ?? '', stored?.descs[2] ?? ''],
  perms: levelsIn(perms),
  base: stored ? '' : base,
});
