import { dotted, t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { WhenRow } from '@/shared/forms/calendar/WhenRow';
import { chosenMoment, shownMoment } from '@/shared/forms/calendar/when';
import { Card } from '@/ui/Card';
import { Input } from '@/ui/Field';
import { Seg } from '@/ui/Seg';
import { Muted } from '@/ui/Txt';
import { AREA_LABEL, INSPECTION_AREAS } from '../../model/tables';
import type { InspectionProject } from '../../records';
import { PickList } from '../kit/PickList';
import { type AuditForm, withArea, withProject } from './auditForm';
import type { AuditLists } from './lists';

/** Changes the form as it is by then. */
export type EditAudit = (change: (form: AuditForm) => AuditForm) => void;

type Props = { form: AuditForm; lists: AuditLists; projects: readonly InspectionProject[]; edit: EditAudit };

/** Where and when the audit is made. */
export function PlaceCard({ form, lists, projects, edit }: Props) {
  const options: Option<number>[] = [
    [0, t('Proje dışı (atölye, depo, ofis)')],
    ...projects.map(({ id, number, name }) => [id, dotted(number, name)] as const),
  ];
  return (
    <Card>
      <PickList
        label={t('Proje')}
        value={form.project}
        options={options}
        onChange={id => edit(now => withProject(now, id))}
      />
      <Muted>{t('Alan')}</Muted>
      <Seg
        options={INSPECTION_AREAS.map(area => [area, t(area === 'other' ? 'Diğer' : AREA_LABEL[area])] as const)}
        value={form.area}
        onChange={area => edit(now => withArea(now, area, lists))}
      />
      <Input
        label={t('Konum (isteğe bağlı)')}
        placeholder={t('ör. Hol B, kaynak bölümü, 2. kat')}
        maxLength={200}
        value={form.location}
        onChangeText={location => edit(now => ({ ...now, location }))}
      />
      <WhenRow
        label={t('Denetim ne zaman yapıldı?')}
        hint={t('Sonradan giriliyor — denetim ve açılan İSG kaydı bu tarihe yazılır, giriş anı ayrıca saklanır.')}
        base={lists.today}
        value={shownMoment(form)}
        onChange={when => edit(now => ({ ...now, ...chosenMoment(when) }))}
      />
    </Card>
  );
}
