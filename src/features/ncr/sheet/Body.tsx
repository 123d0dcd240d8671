import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { History } from '@/kit/History';
import { AlertBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { Field } from '@/kit/TextField';
import { logLines } from '../model/log';
import { NcrFlow } from '../parts/NcrFlow';
import { NcrParts } from '../parts/NcrParts';
import type { NcrListReply } from '../records';
import { NcrCost } from '../repair/NcrCost';
import { NcrFollowers } from '../repair/NcrFollowers';
import { SharePanel } from '../report/SharePanel';
import { ReportFlag, Tags } from './Head';
import type { Tab } from './lifeCycle';
import { Photos } from './Photos';
import { nextDeed, photoCount } from './rules';
import { Summary, type SummaryProps } from './Summary';

type Props = SummaryProps & { list: NcrListReply };

export function Body({ list, ...summary }: Props) {
  const { record, draft, actions, canEdit, isAreaView, view, show, step, life, openLink } = summary;
  const { multi, status, void_reason, log, project_id, key } = record;
  const { tab, panel } = view;
  const deed = nextDeed(record);
  // The check of the parts is on screen already.
  const isShown = deed.endsWith('_m') && step === 'verified' && tab === 'sum';

  const tabs: [Tab, string, count?: number][] = [
    ['sum', wt('ncr.tab.sum')],
    ...(multi ? [['parts', wt('ncr.p_h'), multi.parts.length] as [Tab, string, number]] : []),
    ['photos', wt('ncr.photos'), photoCount(record) || undefined],
    ['hist', wt('ncr.history'), log.length || undefined],
    ...(multi && !isAreaView ? [['cost', wt('ncr.c_h')] as [Tab, string]] : []),
  ];
  return (
    <>
      <Tags record={record} />
      <NcrFollowers record={record} actions={actions} />
      {isAreaView && (
        <Button
          icon="ext"
          title={wt('ncr.ar_full')}
          onPress={() => openLink(`/ncr.php?pid=${project_id}&open=${encodeURIComponent(key)}`)}
        />
      )}
      {canEdit && !isAreaView && (
        <Row style={{ columnGap: 16 }}>
          <Button
            icon="send"
            title={wt('ncr.sh_btn')}
            onPress={() => show({ panel: panel === 'share' ? '' : 'share' })}
          />
          <ReportFlag record={record} actions={actions} />
        </Row>
      )}
      {panel === 'share' && (
        <SharePanel record={record} list={list} openLink={openLink} onClose={() => show({ panel: '' })} />
      )}
      {status === 'void' ? (
        <AlertBox>{wt('ncr.void_banner', { r: void_reason || '—' })}</AlertBox>
      ) : (
        <NcrFlow record={record} step={tab === 'sum' ? step : ''} onStep={next => show({ tab: 'sum', step: next })} />
      )}
      {!!deed && !isShown && (
        <Field hint={wt(`${deed}_s`)}>
          <Button title={wt(deed)} onPress={life.next} />
        </Field>
      )}
      <Tabs tight options={tabs} value={tab} onChange={next => show({ tab: next })} />
      {tab === 'sum' && <Summary {...summary} />}
      {tab === 'parts' && <NcrParts record={record} actions={actions} openLink={openLink} />}
      {tab === 'photos' && <Photos record={record} draft={draft} actions={actions} />}
      {tab === 'hist' && <History lines={logLines(log)} />}
      {tab === 'cost' && multi && <NcrCost record={record} multi={multi} draft={draft} actions={actions} />}
    </>
  );
}
