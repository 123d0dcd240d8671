import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { FINISHED_PCT } from '@/steel/workSteps';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { applyImport, resultOf } from './applyImport';
import type { ImportChange, TrackingImport } from './importForm';
import type { WaitingForm } from './waiting';

type Props = {
  pid: number;
  form: WaitingForm;
  canWrite: boolean;
  /** Null when there is nothing more to decide. */
  onChange: (change: Partial<WaitingForm> | null) => void;
  onSaved: () => unknown;
};

/** Longer tables help nobody; all changes are sent. */
const MOST_SHOWN = 400;
const MOST_NAMED = 20;

/** What a filled-in form would change. Nothing is written before the user says so. */
export function ImportPreview({ pid, form, canWrite, onChange, onSaved }: Props) {
  const { found, reason = '', isSending } = form;
  const [isAsking, setAsking] = useState(false);
  const { changes } = found;
  const drops = changes.filter(change => change.drop).length;
  const shown = useMemo(() => changes.slice(0, MOST_SHOWN), [changes]);
  const columns = useMemo(columnsOf, []);

  async function send() {
    onChange({ isSending: true });
    const applied = await applyImport(pid, found, reason);
    const { sent, rest, error } = applied;
    onChange(error ? { found: { ...found, changes: rest }, isSending: false } : null);
    const { title, notes } = resultOf(applied);
    if (error && !sent) throw error;
    if (error) {
      const waiting = t("Gönderilmeyi bekleyen {n} değişiklik önizlemede duruyor — Aktar'a yeniden basın.", {
        n: rest.length,
      });
      throw new Error([messageOf(error), `${title}.`, ...notes, waiting].join('\n'));
    }
    onSaved();
    say(title, notes.join('\n'));
  }

  const takeKept = () => onChange({ found: { ...found, changes: [...changes, ...found.kept], kept: [] } });

  function apply() {
    if (drops) return setAsking(true);
    if (changes.length) return send().catch(error => void say(t('Uygulanamadı'), messageOf(error)));
    onChange(null);
    say(t('Yazılacak değişiklik yok'));
  }

  return (
    <Panel flush title={t('Geri Yükleme Önizlemesi')}>
      <Summary found={found} drops={drops} />
      {found.kept.length > 0 && (
        <View style={styles.section}>
          <PassedOver
            title={t('İndirildikten sonra değişti, kayıttaki değer kalır: {n}', { n: numberText(found.kept.length) })}
            names={found.kept.map(({ label, name, old }) => `${label} · ${name}: ${valueText(old)}`)}
          />
          <Button sm title={t('Dosyadaki değerleri al')} disabled={isSending} onPress={takeKept} style={styles.take} />
        </View>
      )}
      {changes.length ? (
        <ScrollTable columns={columns} rows={shown} keyOf={(_, index) => index} />
      ) : (
        !found.kept.length && (
          <TrText style={[WT.text, styles.section]}>
            {t('Değişiklik yok — dosyadaki değerler mevcut kayıtlarla aynı.')}
          </TrText>
        )
      )}
      <View style={[styles.section, styles.foot]}>
        <Button kind="pri" title={t('Aktar')} disabled={!canWrite} busy={isSending} onPress={apply} />
        <Button kind="ghost" title={t('İptal')} disabled={isSending} onPress={() => onChange(null)} />
        <TrText style={[WT.note, styles.count]}>
          {t('{n} satır yazılacak', { n: numberText(changes.length) })}
          {changes.length > MOST_SHOWN && ` ${t('(ilk 400 gösteriliyor)')}`}
        </TrText>
      </View>
      <Sheet
        visible={isAsking}
        title={t('Geri alma')}
        sub={t('{n} adımda tamamlanma GERİ ALINIYOR.', { n: numberText(drops) })}
        onClose={() => setAsking(false)}
        actions={[{ label: t('Aktar'), primary: true, onPress: send }]}
      >
        <TextField
          multiline
          label={t('Düzeltme olarak kayda geçecek. Kısa açıklama:')}
          value={reason}
          onChangeText={text => onChange({ reason: text })}
        />
      </Sheet>
    </Panel>
  );
}

function Summary({ found, drops }: { found: TrackingImport; drops: number }) {
  const { fileName, changes, unchanged, problems, lost, unknown, unread } = found;
  const newer = changes.filter(change => change.isNewer).length;
  return (
    <View style={styles.section}>
      <TrText style={WT.text}>
        <TrText style={styles.bold}>{fileName}</TrText>
        {` — ${t('{n} değişiklik', { n: numberText(changes.length) })} · `}
        {t('{n} değişmemiş (atlanacak)', { n: numberText(unchanged) })}
        {drops > 0 && <TrText style={styles.bad}>{` · ${t('{n} GERİ ALMA', { n: numberText(drops) })}`}</TrText>}
        {newer > 0 && (
          <TrText style={styles.warning}>{` · ${numberText(newer)} ${t('indirildikten sonra değişti')}`}</TrText>
        )}
        {problems > 0 && (
          <TrText style={styles.warning}>{` · ${t('{n} kapsam dışı uyarısı', { n: numberText(problems) })}`}</TrText>
        )}
      </TrText>
      <PassedOver
        title={t('{n} sütun eşleştirilemedi (başlığı yok ya da çift)', { n: numberText(lost.length) })}
        names={lost}
      />
      <PassedOver title={t('{n} tanınmayan satır atlandı', { n: numberText(unknown.length) })} names={unknown} />
      <PassedOver title={t('{n} hücre okunamadı', { n: numberText(unread.length) })} names={unread} />
    </View>
  );
}

/** What people may have filled in for nothing. */
const PassedOver = ({ title, names }: { title: string; names: string[] }) =>
  names.length > 0 && (
    <View>
      <TrText style={styles.bad}>{title}</TrText>
      <TrText style={WT.note}>
        {names.slice(0, MOST_NAMED).join('\n')}
        {names.length > MOST_NAMED && '\n…'}
      </TrText>
    </View>
  );

/** What changes stands first, so that a phone shows it without scrolling sideways. */
const columnsOf = (): DataColumn<ImportChange>[] => [
  {
    key: 'label',
    title: t('Parça (grup / poz)'),
    width: 180,
    render: ({ label, name, isNewer }) => (
      <>
        <TrText style={[WT.text, styles.bold]}>{label}</TrText>
        <TrText style={WT.note}>{name}</TrText>
        {isNewer && <TrText style={[WT.note, styles.warning]}>{t('indirildikten sonra değişti')}</TrText>}
      </>
    ),
  },
  { key: 'old', title: t('Eski'), width: 92, render: change => valueText(change.old, change.oldDate) },
  {
    key: 'new',
    title: t('Yeni'),
    width: 112,
    render: change => (
      <>
        <TrText style={[WT.text, styles.bold]}>{valueText(change.new, change.newDate)}</TrText>
        {remarkOn(change)}
      </>
    ),
  },
  { key: 'sheet', title: t('Sekme'), width: 90 },
];

const valueText = (pct: number, date?: string) =>
  fmtD(date) || (pct >= FINISHED_PCT ? percentText(100) : pct > 0 ? percentText(pct, 1) : '—');

function remarkOn({ drop, old, new: pct }: ImportChange) {
  if (drop) return <TrText style={[WT.note, styles.bad]}>{t('geri alma')}</TrText>;
  return old >= FINISHED_PCT && pct >= FINISHED_PCT && <TrText style={WT.note}>{t('tarih düzeltme')}</TrText>;
}

const styles = StyleSheet.create({
  section: { gap: 4, paddingHorizontal: 16, paddingVertical: 14 },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  take: { alignSelf: 'flex-start' },
  count: { flexGrow: 1, textAlign: 'right' },
  bold: { fontFamily: F.sb },
  warning: { color: W.wtx },
  bad: { fontFamily: F.sb, color: W.red },
});
