import { View } from 'react-native';
import { fmtDT, lateText } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { WT } from '@/kit/tables';
import { packItems, posIndex } from '@/steel/packing';
import type { PackList } from '@/steel/records';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { C, F } from '@/ui/theme';
import type { PackListState } from '../../records';
import type { PackHost } from '../host';

type Props = { host: Pick<PackHost, 'base'>; list: PackList; state?: PackListState };

/** When a list arrived on site, and what of it was missing or damaged. */
export function ReceiptSummary({ host, list, state }: Props) {
  const { received_at, received_by, delivery_note_no: no, receipt_note } = list;
  if (!received_at) return null;
  const bad = packItems(host.base.raw, list.id).filter(({ recv_status }) =>
    /^(missing|damaged)$/.test(recv_status ?? ''),
  );
  const faults = bad.map(({ position_id, recv_status }) => {
    const what = recv_status === 'missing' ? t('eksik') : t('hasarlı');
    return `${posIndex(host.base.raw).get(String(position_id))?.pos_no || '?'} ${what}`;
  });
  const late = lateText(received_at, state?.received_entered_at);
  return (
    <View style={{ gap: 4 }}>
      <TrText style={WT.text}>
        {t('Şantiyede teslim alındı')}: <TrText style={{ fontFamily: F.b }}>{fmtDT(received_at).trim()}</TrText>
        {!!received_by && ` · ${received_by}`}
        {!!no && ` · ${t('irsaliye {no}', { no })}`}
        {bad.length > 0 && (
          <>
            {' · '}
            <TrText style={{ fontFamily: F.b, color: C.red }}>{t('{n} poz eksik / hasarlı', { n: bad.length })}</TrText>
            {` (${faults.join(', ')})`}
          </>
        )}
      </TrText>
      {!!late && <TrText style={WT.cap}>{late}</TrText>}
      {!!receipt_note && <TrText style={WT.text}>{receipt_note}</TrText>}
      <Thumbs size={76} photos={(state?.photos ?? []).map(path => ({ uri: photoUrl(path) }))} />
    </View>
  );
}
