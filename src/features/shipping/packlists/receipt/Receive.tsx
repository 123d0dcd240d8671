import { useIsFocused } from 'expo-router';
import { fmtDT, stamp } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { afterPhotos } from '@/core/offline/afterPhotos';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { LongRows } from '@/kit/LongRows';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { WhenRow } from '@/shared/forms/calendar/WhenRow';
import { chosenMoment, shownMoment } from '@/shared/forms/calendar/when';
import { push } from '@/shell/links/go';
import { AM } from '@/steel/packRights';
import type { PackList } from '@/steel/records';
import { preparing } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import type { PackListState, ShippingModulesReply } from '../../records';
import { ReceiptSummary } from '../detail/ReceiptSummary';
import type { PackHost } from '../host';
import { shippingOp } from '../waiting';
import { ARRIVED, faultsIn, faultText, type Mark, newReceipt, type ReceiptForm, receiptBody } from './form';
import { NotePhotos } from './NotePhotos';
import { UnitMark } from './UnitMark';

type Props = { host: PackHost; list: PackList; state: PackListState; onClose: () => void };

/** Receives a shipment on site: everything has arrived but for what is marked. */
export function Receive({ host, list, state, onClose }: Props) {
  const { pid, send } = host;
  const { id, no, name, units } = state;
  const { values, edit, save, leave } = useDraft<ReceiptForm>(
    `packing list receipt ${pid} ${id}`,
    { ...newReceipt(state), begun: stamp('') },
    { proposed: ['begun'] },
  );
  const isPreparing = useLive(preparing) > 0;
  const isInFront = useIsFocused();
  // Of hundreds of units only the marked one is drawn again.
  const markUnit = useStable((key: string, change: Partial<Mark>) =>
    edit({ marks: { ...values.marks, [key]: { ...ARRIVED, ...values.marks[key], ...change } } }),
  );
  const faults = faultsIn(units, values.marks);
  const bad = faultText(faults);

  async function receive() {
    const receipt = shippingOp(pid, 'ship_receive', receiptBody(id, values, faults));
    const question = t('{bad} — teslim kaydedilsin mi?', { bad });
    const text = t(
      'Her biri için eksik kaydı açılır; atölye şefi, kalite, proje müdürü ve satın almaya bildirim gider.',
    );
    if (bad && !(await confirm(question, text, t('Teslimi kaydet')))) return;
    const title = dotted(t('Teslim · {no}', { no: no || t('paket') }), bad);
    const ops = afterPhotos(values.photos, `${AM}?a=fp_upload&pid=${pid}`, receipt);
    const written = await save(() => send(title, ops, { key: `recv:${id}` }));
    onClose();
    if (written && !written.queued) tellResult(written.data);
  }

  return (
    <Sheet
      // There again on the way back from the received packages.
      visible={isInFront}
      title={t('Şantiye teslimi')}
      sub={dotted(no, name)}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('Vazgeç'), onPress: () => leave(onClose) },
        list.received_at
          ? { label: t('Eksik bildir'), primary: true, onPress: () => push(receivedPackages(pid)) }
          : { label: t('Teslimi kaydet'), primary: true, disabled: isPreparing, onPress: receive },
      ]}
      foot={!!list.received_at && <TakenNote list={list} />}
    >
      <ReceiptSummary {...{ host, list, state }} />
      <WhenRow
        label={t('Ne zaman geldi?')}
        hint={t('Sonradan giriliyorsa gerçek geliş zamanı kaydedilir.')}
        value={shownMoment(values)}
        onChange={when => edit(chosenMoment(when))}
      />
      {units.length > 0 && (
        <TrText style={WT.note}>{t('Hepsi “geldi” sayılır. Gelmeyen ya da hasarlı olanı işaretleyin.')}</TrText>
      )}
      <LongRows
        rows={units}
        gap={12}
        draw={unit => (
          <UnitMark key={unit.key} unit={unit} mark={values.marks[unit.key] ?? ARRIVED} onMark={markUnit} />
        )}
      />
      {!list.received_at && <ResultNote bad={bad} count={units.length} />}
      <TextField
        label={t('İrsaliye no')}
        maxLength={80}
        autoCapitalize="characters"
        value={values.no}
        onChangeText={text => edit({ no: text })}
      />
      <TextField
        multiline
        label={t('Not (isteğe bağlı)')}
        placeholder={t('ör. vinç 1 saat bekledi')}
        maxLength={2000}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
      <NotePhotos photos={values.photos} onChange={photos => edit({ photos })} />
    </Sheet>
  );
}

const receivedPackages = (pid: number) => ({
  pathname: '/shipping' as const,
  params: { pid: String(pid), view: 'in', tab: 'got' },
});

/** What saving will do. */
const ResultNote = ({ bad, count }: { bad: string; count: number }) =>
  bad ? (
    <TrText style={[WT.bodyB, { color: W.red }]}>{t('{bad} — eksik kaydı açılır, bildirim gider', { bad })}</TrText>
  ) : (
    count > 0 && <TrText style={WT.cap}>{t('{n} kalemin hepsi geldi olarak kaydedilecek.', { n: count })}</TrText>
  );

/** A colleague was faster. What the user has marked stays in view: he reports it on the package. */
const TakenNote = ({ list: { received_by, received_at } }: Pick<Props, 'list'>) => (
  <TrText style={WT.text}>
    {`${dotted(t('Bu arada teslim alındı'), received_by, fmtDT(received_at))}. ${t('Eksikleri artık paketin kendisinde bildirin; işaretledikleriniz burada kalır.')}`}
  </TrText>
);

function tellResult({ result }: ShippingModulesReply) {
  if (!result) return;
  const defects = t('{n} eksik / hasar kaydı açıldı, ilgililere bildirim gitti', { n: result.defects });
  const text = dotted(t('{n} kalem geldi', { n: result.ok_units }), result.defects > 0 && defects);
  say(t('Teslim kaydedildi'), `${text}.`);
}
