import { useIsFocused } from 'expo-router';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import type { PunchItem } from './records';
import { punchPhoto } from './requests';
import { byText, defectText, doneText, tradeText } from './rules';
import { State } from './State';

type Props = {
  pid: number;
  item: PunchItem;
  canClose?: boolean;
  /** Closes a part's defect. */
  onCloseDefect: (note: string) => Promise<object | null | undefined>;
  onClose: () => void;
};

/** Everything that is known of an item. A part's defect is closed here. */
export function DetailSheet({ pid, item, canClose, onCloseDefect, onClose }: Props) {
  const { values, edit, save, leave } = useDraft(`punch defect ${pid} ${item.id}`, { note: '' });
  const { no, src, descr, ncr, location, unit_label, trade, responsible, deadline, late, cat, n_photos, photos } = item;
  const { done, done_note, created_by, created_at } = item;
  const isInFront = useIsFocused();
  const isDefect = src === 'part';
  const isOpenDefect = isDefect && !done;

  async function closeDefect() {
    const note = values.note.trim();
    if (!note) throw new Error(wt('rpk.def_note_req'));
    await save(() => onCloseDefect(note));
    onClose();
  }

  const partHref = partHrefOf(pid, item);
  const partQuery = item.unit ? `&part=${encodeURIComponent(item.unit)}` : '';
  const facts: [label: string, value?: string | null | false, isBad?: boolean][] = [
    [wt('rpk.col_where'), dotted(location, unit_label)],
    [wt('rpk.col_trade'), tradeText(trade)],
    [wt('rpk.col_resp'), responsible],
    [wt('rpk.col_due'), fmtD(deadline), !!late],
    [wt('rpk.col_cat'), cat && wt(`rpk.cat_${cat}`)],
    [wt('rpk.photos'), isDefect && toNumber(n_photos) > 0 && wt('rpk.ph_n', { n: n_photos })],
  ];
  return (
    <Sheet
      // There again on the way back from a link.
      visible={isInFront}
      title={wt(isDefect ? 'rpk.src_part' : 'rpk.col_what')}
      sub={`${wt('rpk.col_no')} ${no}`}
      onClose={() => leave(onClose)}
      actions={[
        isOpenDefect && canClose && { label: wt('rpk.def_close'), icon: 'check', primary: true, onPress: closeDefect },
      ]}
    >
      <FactList>
        <Fact label={wt('rpk.col_what')} value={descr} />
        {isDefect && <Fact label={wt('rpk.src_part')} value={dotted(defectText(item), ncr)} />}
        {facts.map(([label, value, isBad]) => !!value && <Fact key={label} half {...{ label, value, isBad }} />)}
        <Fact label={wt('rpk.col_state')}>
          <State item={item} />
          {!!done && <TrText style={WT.text}>{dotted(doneText(item), done_note)}</TrText>}
        </Fact>
      </FactList>
      {!isDefect && <Thumbs photos={photos.map(file => ({ uri: punchPhoto(pid, file) }))} />}
      <TrText style={WT.note}>{byText(isDefect ? 'rpk.reported' : 'rpk.entered', created_by, created_at)}</TrText>
      {isDefect && (
        <Row>
          {!!partHref && <Button sm title={wt('rpk.def_part')} onPress={() => openHref(partHref)} />}
          <Button sm title={wt('rpk.def_ncr')} onPress={() => openHref(`/ncr.php?pid=${pid}${partQuery}`)} />
        </Row>
      )}
      {isOpenDefect &&
        (canClose ? (
          <TextField
            multiline
            label={wt('rpk.def_note')}
            hint={wt('rpk.def_hint')}
            maxLength={2000}
            value={values.note}
            onChangeText={note => edit({ note })}
          />
        ) : (
          <NoteBox>{wt('rpk.def_ro')}</NoteBox>
        ))}
    </Sheet>
  );
}

function partHrefOf(pid: number, { url, unit }: PunchItem) {
  if (url || !unit) return url;
  const [, kind, id = ''] = /^(\w+):(.*)$/.exec(unit) ?? [];
  return kind && `/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}`;
}
