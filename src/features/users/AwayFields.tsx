import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { UserAbsence } from './records';

type AwayForm = { from: string; to: string; deputy: number };

export const awayForm = (away?: UserAbsence | null): AwayForm => ({
  from: away?.from ?? '',
  to: away?.to ?? '',
  deputy: Number(away?.deputy) || 0,
});

type Props = {
  draft: DraftFields<AwayForm>;
  stored?: Pick<UserAbsence, 'deputy' | 'deputy_name'> | null;
  /** Who may stand in. */
  people: { id: number; name: string }[];
};

/** When somebody is away, and who decides meanwhile. */
export function AwayFields({ draft, stored, people }: Props) {
  const { values, edit } = draft;
  const { from, to, deputy } = values;
  const note = newerNotes(draft);
  const nameOf = (id: number) =>
    people.find(each => each.id === id)?.name || (stored?.deputy === id && stored.deputy_name) || t('Silinmiş hesap');
  // Whose account isn't in use any more is none of them.
  const isShut = deputy > 0 && !people.some(({ id }) => id === deputy);
  return (
    <>
      <Row>
        <DateField clear label={wt('deputy.from')} style={half} value={from} onChange={from => edit({ from })} />
        <DateField clear label={wt('deputy.to')} style={half} value={to} onChange={to => edit({ to })} />
      </Row>
      {note('from', fmtD)}
      {note('to', fmtD)}
      <Select
        label={wt('deputy.deputy')}
        options={[[0, wt('deputy.none')], ...people.map(({ id, name }) => [id, name] as const)]}
        placeholder={nameOf(deputy)}
        hint={isShut ? t('Hesabı kapalı: giriş yapamaz ve vekillik edemez.') : undefined}
        value={deputy}
        onChange={deputy => edit({ deputy })}
      />
      {note('deputy', id => (id ? nameOf(id) : wt('deputy.none')))}
    </>
  );
}
