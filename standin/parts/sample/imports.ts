import type { ListRevision } from '@/features/parts/material/records';
import type { Stueckliste } from '@/steel/records';
import { workday } from '../../days';
import type { Steel } from '../../steel/records';
import { sum } from '../../sum';

export type Import = Omit<ListRevision, 'id'>;

/** Every list came in before its drawings were approved, and again since. One was taken back in the end. */
export function pastImports({ listen, positions }: Steel): Import[] {
  const last = listen.flatMap(list => {
    const parts = positions.filter(({ stueckliste_id }) => stueckliste_id === list.id);
    return importsOf(
      list,
      parts.length,
      sum(parts, part => part.weight_total_kg),
    );
  });
  const { created_at, created_by } = listen[0] ?? {};
  const crane = { id: 'l9', name: 'Kranbahn', drawing_no: '2417-S-901', revision: 'A', created_at, created_by };
  const gone = {
    stueckliste_id: crane.id,
    liste_name: crane.name,
    kind: 'delete',
    rev_label: crane.revision,
    n_removed: 38,
    kg_before: 6420,
    created_at: `${workday(dayOf(crane), 9)} 16:45`,
    created_by,
  };
  return [...last, ...importsOf(crane, 38, 6420), gone];
}

const dayOf = ({ created_at }: Stueckliste) => (created_at ?? '').slice(0, 10);

/** From the first import to the list as it is: each time four positions came and one went. */
function importsOf(list: Stueckliste, parts: number, kg: number): Import[] {
  const labels = ['0', 'A', 'B'].slice(0, list.revision === 'B' ? 3 : 2);
  return labels.map((rev_label, i) => {
    const later = labels.length - 1 - i;
    const kgOf = (imports: number) => Math.round(kg * 0.97 ** imports);
    const entry = {
      stueckliste_id: list.id,
      liste_name: list.name,
      rev_label,
      kg_after: kgOf(later),
      created_at: `${workday(dayOf(list), -11 * later)} 10:20`,
      created_by: list.created_by,
    };
    const n = parts - 3 * later;
    if (!i) return { ...entry, kind: 'initial', file_name: `${list.name}.PDF`, n_added: n };
    const change = { n_added: 4, n_removed: 1, n_changed: 6, n_kept: n - 10, kg_before: kgOf(later + 1) };
    const file_name = `${list.drawing_no}_Index-${rev_label}.pdf`;
    return { ...entry, kind: 'revision', prev_rev_label: labels[i - 1], file_name, ...change };
  });
}
