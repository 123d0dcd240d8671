import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { ListRow } from '../kit';
import { ProgressRow } from '../ProgressRow';
import type { PartDetail } from '../records';
import { stepHint } from './steps';
import { isShipping, listName, resultText } from './words';

/** How far the part is in the workshop, in quality and on site. */
export function StatePanel() {
  const { pid, data: detail, derived, isTold, setTab } = usePart();
  const { group } = detail.unit;
  const cap = toNumber(detail.prog.cap) || 100;
  const loaded = detail.ship.filter(isShipping).map(listName).join(', ');
  return (
    <Panel flush title={t('Durum')}>
      {derived.inGroup && group && (
        <ListRow
          first
          title={t('Bu poz {name} montaj grubunda izleniyor', { name: group.label })}
          sub={t('İlerleme, denetim ve notlar çoğunlukla grup sayfasında.')}
          onPress={() => openHref(partHref(pid, `group:${group.id}`))}
        />
      )}
      <ProgressRow
        first={!derived.inGroup}
        title={t('İmalat')}
        pct={detail.prog.shop}
        hint={stepHint(derived, derived.shop)}
        onPress={() => setTab('imalat')}
      />
      <ProgressRow
        title={t('Kalite')}
        pct={
          derived.qualityTops.length
            ? sum(derived.qualityTops, ({ key }) => derived.stepPct(key)) / derived.qualityTops.length
            : null
        }
        hint={derived.issues ? t('{n} açık konu', { n: derived.issues }) : lastCheck(detail, isTold)}
        isBad={derived.issues > 0}
        onPress={() => setTab('kalite')}
      />
      <ProgressRow
        title={t('Şantiye')}
        pct={detail.prog.site}
        hint={dotted(stepHint(derived, derived.site), !!loaded && t('Yükleme listesi {no}', { no: loaded }))}
        onPress={() => setTab('santiye')}
      />
      {cap < 100 && (
        <TrText style={[WT.note, styles.rule]}>
          {t('Proje kuralı: tüm adımlar bitince {pct}.', { pct: percentText(cap) })}
        </TrText>
      )}
    </Panel>
  );
}

function lastCheck({ comments, inspections }: PartDetail, isTold: boolean): string {
  const check = comments.find(({ check_result }) => check_result);
  const isInspected = inspections.some(({ status }) => status === 'passed' || status === 'failed');
  if (!check) return isTold && !isInspected ? t('Henüz kontrol yok') : '';
  return t('Son kontrol: {res} · {date}', { res: resultText(check.check_result), date: fmtDT(check.created_at) });
}

const styles = StyleSheet.create({
  rule: { paddingHorizontal: 16, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
});
