import { fmtD } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { usePart } from '../host';
import { ListRow } from '../kit';
import { type States, stateIn } from '../tables';
import { viaText } from './words';

const STAGE_STATES: States = {
  passed: ['geçti', 'done'],
  failed: ['kaldı', 'late'],
  open: ['açık', 'prog'],
  missing: ['yapılmadı', 'mut'],
};

/** The stages of the inspection plan, and what stands against the part. */
export function QualityState() {
  const { unit, qual } = usePart().data;
  if (!qual) return null;
  const { itp, ncr, locked } = qual;
  const hasStages = itp === 'project' || qual.stages.some(({ status }) => status !== 'missing');
  const stages = hasStages ? qual.stages : [];
  if (!hasStages && !ncr.length && !locked) return null;
  return (
    <Panel
      flush
      title={t('Kalite durumu')}
      lead={
        locked ? t('Açık NCR var — kalite adımı ve sevkiyat bekler.') : t('Prüfplan aşamaları ve açık NCR kayıtları.')
      }
    >
      {stages.map(({ key, name, seq, by, at, status }, i) => (
        <ListRow
          key={key}
          first={!i}
          title={name}
          sub={dotted(!!seq && `D-${seq}`, by, fmtD(at))}
          right={<Tag {...stateIn(STAGE_STATES, status)} />}
        />
      ))}
      {ncr.map(({ key, code, text, via }, i) => (
        <ListRow
          key={key}
          first={!i && !stages.length}
          title={code}
          sub={dotted(viaText(unit, via), text)}
          right={<Tag tone="late" text={t('açık')} />}
        />
      ))}
    </Panel>
  );
}
