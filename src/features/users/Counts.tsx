import { wt } from '@/core/server/webDict';
import { KpiGrid } from '@/kit/KpiGrid';
import type { UserAdminData } from './records';
import type { sorted } from './rules';

export type Tab = 'usr' | 'wait' | 'off' | 'co' | 'rol';

type Props = {
  data: UserAdminData;
  users: ReturnType<typeof sorted>;
  onGo: (tab: Tab, onlyOld?: boolean) => void;
};

/** How many there are of each; a press leads to them. */
export function Counts({ data: { companies }, users: { active, pending, off, old }, onGo }: Props) {
  const partners = companies.filter(({ kind }) => kind !== 'internal').length;
  return (
    <KpiGrid
      line
      style={{ marginBottom: 0 }}
      items={[
        {
          label: wt('usr.k_users'),
          main: [[active.length]],
          subs: [{ t: wt('usr.k_active') }],
          onPress: () => onGo('usr'),
        },
        {
          label: wt('users.st.pending'),
          main: [[pending.length]],
          bad: pending.length > 0,
          subs: [{ t: wt('usr.k_wait') }],
          onPress: () => onGo('wait'),
        },
        {
          label: wt('users.st.disabled'),
          main: [[off.length]],
          subs: [{ t: wt(off.length === 1 ? 'usr.k_person' : 'usr.k_people') }],
          onPress: () => onGo('off'),
        },
        {
          label: wt('usr.k_legacy'),
          main: [[old.length]],
          bad: old.length > 0,
          subs: [{ t: wt('usr.k_legacy_d') }],
          onPress: old.length ? () => onGo('usr', true) : undefined,
        },
        {
          label: wt('usr.k_co'),
          main: [[companies.length]],
          subs: [{ t: wt('usr.k_subs', { n: partners }) }],
          onPress: () => onGo('co'),
        },
      ]}
    />
  );
}
