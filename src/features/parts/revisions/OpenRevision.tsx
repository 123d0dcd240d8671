import { router, useNavigation } from 'expo-router';
import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { replace } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { RevisionItem } from './RevisionItem';
import type { PartRevision, PartRevList } from './records';
import { extraHoursText, kgText, scrapText } from './words';

type Props = { pid: number; revision: PartRevision; canEdit?: boolean; rate: PartRevList['rate'] };

export function OpenRevision({ pid, revision, canEdit, rate }: Props) {
  const { rev_label, description, rev_date, client_ref, created_by, items, totals } = revision;
  const navigation = useNavigation();

  /** Under a revision that was opened from the list, the list still stands. */
  function showAll() {
    const { routes = [], index = 0 } = navigation.getState() ?? {};
    if (routes[index - 1]?.name === 'partrev') router.back();
    else replace({ pathname: '/partrev', params: { pid } });
  }

  return (
    <>
      <Button sm kind="ghost" icon="back" title={wt('rv2.back')} onPress={showAll} style={styles.back} />
      <Panel
        flush
        title={dotted(rev_label, description)}
        lead={dotted(fmtD(rev_date), client_ref, wt('rv2.by', { n: created_by ?? '' }))}
      >
        {canEdit && (
          <Sec>
            <TrText style={WT.note}>{wt('rv2.phone_ro')}</TrText>
          </Sec>
        )}
        {items.map(item => (
          <RevisionItem key={item.id} item={item} rate={rate} />
        ))}
        {!items.length && (
          <Sec>
            <TrText style={WT.note}>{wt('rv2.no_items')}</TrText>
          </Sec>
        )}
        <Sec last>
          <TrText style={WT.body}>
            <TrText style={styles.total}>{wt('kur.total')}: </TrText>
            {dotted(kgText(totals?.kg_delta), extraHoursText(totals?.hours), scrapText(totals?.hurda_kg))}
          </TrText>
        </Sec>
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({ back: { alignSelf: 'flex-start' }, total: { fontFamily: F.b } });
