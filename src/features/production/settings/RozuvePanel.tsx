import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import type { SteelBaseReply } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { isoPhasePlan, type PhaseHit, type RozuvePhasePlan } from '../rozuve/isoPhasePlan';
import { pickRozuveGrid } from '../rozuve/pickRozuveGrid';
import { type RozuveImport, rozuveBuild } from '../rozuve/rozuveBuild';
import { isoPhaseApply, rozuveApply, type Sending, send, sendings } from '../rozuve/sending';
import type { Tell } from './notice';

type Props = {
  pid: number;
  reply: SteelBaseReply;
  isRozuve: boolean;
  isSetup: boolean;
  canEdit: boolean;
  /** The steel as it is by now, also in view. */
  look: () => Promise<SteelBaseReply>;
  onSent: () => Promise<void>;
  tell: Tell;
};

/** For projects of the customer Rozuve: what comes in from its spreadsheet. */
export function RozuvePanel({ pid, reply, isRozuve, isSetup, canEdit, look, onSent, tell }: Props) {
  const sending = useLive(sendings(pid));
  if (!isRozuve && !isSetup && !sending) return null;

  /** Runs an action up to its last request and tells how it ended. */
  async function run(kind: Sending['kind'], action: () => Promise<Sending | undefined>) {
    try {
      const sent = await action();
      if (!sent) return;
      const refused = sent.skipped ? ` · ${t('Bazı adımlar kaydedilmedi')}: ${sent.skipped}` : '';
      tell(arrived(sent) + refused, !!refused);
    } catch (error) {
      const e = messageOf(error);
      return tell(kind === 'import' ? t('Aktarım hatası: {e}', { e }) : t('Phase atanamadı: {e}', { e }), true);
    }
    await onSent();
  }

  const importSheet = () =>
    run('import', async () => {
      const sheet = await pickRozuveGrid();
      if (!sheet) return;
      const found = rozuveBuild(sheet, reply.types ?? [], today());
      if (!found.positions.length) tell(t('Aktarılacak satır bulunamadı'), true);
      else if (await confirmImport(found)) return rozuveApply(pid, found);
    });

  const assignPhases = () =>
    run('phases', async () => {
      const sheet = await pickRozuveGrid();
      if (!sheet) return;
      const plan = isoPhasePlan(sheet.grid, reply.positions ?? []);
      if (!plan.rows.length) tell(t("Excel'de Phase'i dolu satır bulunamadı"), true);
      else if (!plan.change.length) tell(t('Tüm Phase değerleri zaten atanmış — değişiklik yok'));
      else if (await confirmPhases(plan)) {
        const left = await stillDue(plan.change);
        return isoPhaseApply(
          pid,
          plan.change.filter(({ p }) => left.includes(p.id)),
        );
      }
    });

  /** Those that have no phase of the sheet's yet. Fails where somebody has put one of them into another stage meanwhile. */
  async function stillDue(change: readonly PhaseHit[]) {
    const stagesIn = ({ positions }: SteelBaseReply) =>
      new Map(positions?.map(({ id, stage }) => [id, String(stage ?? '')]));
    const left = await asSeen({
      shown: stagesIn(reply),
      look: async () => stagesIn(await look()),
      read: stages => Object.fromEntries(change.map(({ p }) => [p.id, stages.get(p.id)])),
      wanted: Object.fromEntries(change.map(({ p, r }) => [p.id, r.phase])),
      send: async ids => ids,
      tell(id, now) {
        const pos = change.find(({ p }) => p.id === id)?.p.pos_no;
        return `${t('Bu arada başkası kaydetti')}: ${pos} → ${now.get(id) || '—'}`;
      },
    });
    return left ?? [];
  }

  return (
    <Panel title={t('Rozuve Progress Formatı')} bodyStyle={styles.body}>
      {isRozuve ? (
        <TrText style={WT.note}>
          {t(
            "Bu proje Rozuve iş adımlarını kullanıyor — veri girişi İş Takibi'nden, diğer çelik projeleriyle aynı ekrandan yapılır. Faz ağırlıkları yukarıdan düzenlenebilir.",
          )}
        </TrText>
      ) : (
        <TrText style={WT.text}>
          <TrText style={styles.mode}>{t('Kurulum modu.')}</TrText>{' '}
          {t(
            'Bu projeyi Rozuve formatına çevirmek üzeresiniz: iş adımları Rozuve fazlarıyla DEĞİŞTİRİLECEK ve pozlar dosyadan yüklenecek. Diğer çelik projeleri etkilenmez.',
          )}
        </TrText>
      )}
      {sending && <Progress sending={sending} onResume={() => run(sending.kind, () => send(pid, sending))} />}
      {canEdit && (
        <Button
          title={isRozuve ? t("Excel'i yeniden aktar") : t("Rozuve Progress Excel'i Aktar")}
          onPress={importSheet}
          busy={sending?.isOn}
          style={styles.button}
        />
      )}
      {isRozuve && (
        <View style={styles.phases}>
          {canEdit && (
            <Button
              title={t("Phase'leri Excel'den ata")}
              onPress={assignPhases}
              busy={sending?.isOn}
              style={styles.button}
            />
          )}
          <TrText style={WT.cap}>
            {t(
              "Rozuve Excel'indeki Phase sütununu mevcut pozlara AŞAMA olarak yazar. Pozlara, iş adımlarına ve girilmiş ilerlemeye dokunmaz.",
            )}
          </TrText>
        </View>
      )}
    </Panel>
  );
}

/** What has arrived so far; a series that came to a halt can go on from there. */
function Progress({ sending, onResume }: { sending: Sending; onResume: () => Promise<void> }) {
  if (sending.isOn) return <TrText style={WT.text}>{arrived(sending)}</TrText>;
  return (
    <>
      <AlertBox title={t('Aktarım yarım kaldı.')}>{arrived(sending)}</AlertBox>
      <Button title={t('Kalanı gönder')} onPress={onResume} style={styles.button} />
    </>
  );
}

const arrived = ({ kind, positions, marks }: Sending) =>
  kind === 'import'
    ? t('{n} poz, {m} tamamlanma kaydı aktarıldı', { n: positions, m: marks })
    : t('{n} poza Phase atandı', { n: positions });

/** Any spreadsheet can be read as the customer's: what was found in it shows whether it is the right one. */
const confirmImport = ({ liste, positions, prog }: RozuveImport) =>
  confirm(
    t('Rozuve progress dosyası aktarılacak.'),
    [
      t('{f}: {n} poz, {m} tamamlanma kaydı', { f: liste.file_name, n: positions.length, m: prog.length }),
      t('Bu işlem projedeki MEVCUT pozları ve iş adımlarını değiştirir. Devam edilsin mi?'),
    ].join('\n\n'),
  );

const confirmPhases = ({ hits, change, empty, missTxt }: RozuvePhasePlan) =>
  confirm(
    t("Phase'leri Excel'den ata"),
    t(
      "{n} poza Phase atanacak ({c} değişiyor, {s} zaten aynı).\nPhase'i boş satırlar: {e} — onlara dokunulmaz.\nEşleşmeyen satır: {m}\n\nDevam edilsin mi?",
      { n: hits.length, c: change.length, s: hits.length - change.length, e: empty, m: missTxt },
    ),
  );

const styles = StyleSheet.create({
  body: { gap: 12 },
  mode: { fontFamily: F.b },
  button: { alignSelf: 'flex-start' },
  phases: { gap: 8, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
