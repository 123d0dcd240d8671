import { useEffect, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { upper } from '@/core/order';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { preloadXlsx } from '@/platform/xlsx';
import { pickWorkbook } from '@/shared/files/pickWorkbook';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { loadBase } from '@/steel/base';
import type { SteelBase } from '@/steel/model';
import { readSteps } from '@/steel/stepRecords';
import { TrText } from '@/ui/TrText';
import { downloadXlsx } from './exportForm';
import { ImportPreview } from './ImportPreview';
import { readForm } from './importForm';
import { type ProgressFigures, progressFigures } from './progressFigures';
import { ReportPanel } from './ReportPanel';
import { StepTable } from './StepTable';
import { useWaitingForm } from './waiting';

export default function ProgressScreen() {
  const { pid } = useHere();
  const base = useData(() => loadBase(pid, true), [pid], { focus: true, offline: `steel|${pid}` });
  const rights = useData(() => api(`/api/steps.php?a=get&pid=${pid}`).then(readSteps), [pid], {
    offline: `steps|${pid}`,
  });
  const { form, setForm, changeForm } = useWaitingForm(pid);
  const figures = useMemo(() => base.data && progressFigures(base.data), [base.data]);
  useEffect(preloadXlsx, []);

  const refresh = () => Promise.all([base.refresh(), rights.err && rights.reload()]);

  async function upload(shown: SteelBase) {
    try {
      const file = await pickWorkbook();
      if (!file) return;
      // The preview says what the changes replace: others may have been here since the page opened.
      const { raw } = await base.look().catch(() => shown);
      setForm(readForm(pid, raw, file));
    } catch (error) {
      say(t('Dosya okunamadı'), messageOf(error));
    }
  }

  const canWrite = rights.data?.can_write === true;
  const share = figures && <TrText style={WT.note}>{percentText(figures.pct, 1)}</TrText>;
  return (
    <DataPage q={base} onRefresh={refresh} head={<PageHead title={t('İlerleme')} right={share} />}>
      {steel =>
        figures && (
          <>
            <KpiGrid style={styles.tiles} items={tilesOf(figures)} />
            <Panel title={upper(t('Norm Saat Üzerinden İlerleme'))}>
              <TrText style={WT.text}>
                {t(
                  'Her ürün türü kendi biriminde ölçülür (profil kg, ızgara m², korkuluk m). Ortak payda norm saattir: miktar × birim norm saati. Farklı birimler ancak böyle toplanabilir.',
                )}
              </TrText>
            </Panel>
            <StepTable rows={figures.steps} />
            {steel.units.length > 0 && (
              <Panel title={upper(t('Excel ile çalış'))} bodyStyle={styles.content}>
                <TrText style={WT.text}>
                  {t(
                    'İlerlemeyi atölyede ya da şantiyede Excel üzerinde toplayıp topluca girmek için: takip formunu indirin, hücrelere yüzde yazın (0–100, 100 = bitti), dosyayı geri yükleyin. Yüklemeden önce değişiklikler tek tek gösterilir; siz onaylamadan hiçbir şey yazılmaz.',
                  )}
                </TrText>
                <Button
                  kind={form ? undefined : 'pri'}
                  title={t("Takip Excel'ini indir")}
                  disabled={!canWrite}
                  onPress={() => download(pid, steel)}
                />
                <Button title={t("Doldurulmuş Excel'i yükle")} disabled={!canWrite} onPress={() => upload(steel)} />
                <TrText style={WT.note}>
                  {t('Forma {n} satırın hepsi girer.', { n: numberText(steel.units.length) })}
                </TrText>
              </Panel>
            )}
            {form && (
              <ImportPreview
                pid={pid}
                form={form}
                canWrite={canWrite}
                onChange={change => changeForm(form.found, change)}
                onSaved={base.reload}
              />
            )}
            <ReportPanel pid={pid} />
          </>
        )
      }
    </DataPage>
  );
}

async function download(pid: number, { raw }: SteelBase) {
  const { rows, steps, name } = await downloadXlsx(pid, raw);
  say(t('{r} satır · {s} iş adımı aktarıldı', { r: numberText(rows), s: steps }), name);
}

const tilesOf = ({ pct, kg, hours, earned, count }: ProgressFigures) => [
  {
    label: upper(t('Genel ilerleme')),
    main: [[percentText(pct, 1)] as const],
    subs: [{ t: t('{a} / {b} norm saat', { a: numberText(earned), b: numberText(hours) }) }],
  },
  {
    label: upper(t('Toplam tonaj')),
    main: [[numberText(kg / 1000, 2), 't'] as const],
    subs: [{ t: t('{n} poz', { n: numberText(count) }) }],
  },
  {
    label: upper(t('Kalan')),
    main: [[numberText(hours - earned), t('saat')] as const],
    subs: [{ t: t('norm saat') }],
  },
];

const styles = StyleSheet.create({
  tiles: { marginBottom: 0 },
  content: { gap: 12 },
});
