import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { inWords } from '@/core/server/refusals';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { useSheet } from '@/kit/useSheet';
import { useStable } from '@/kit/useStable';
import { preparing } from '@/ui/photos';
import { FootBar } from '@/ui/places';
import type { PurchaseBoot } from '../records';
import { buyPath, type Place } from '../rules/places';
import { emptyLine, firstDraft, isTooLong, withBom } from '../rules/request';
import { BomSheet } from './BomSheet';
import { DoubtSheet } from './DoubtSheet';
import { LinePanel } from './LinePanel';
import { type BomReply, type PurchaseLine, readBom } from './records';
import { Sent } from './Sent';
import { Terms } from './Terms';
import { useSending } from './useSending';

type Props = { place: Place; given: Parameters<typeof firstDraft>[0]; boot: PurchaseBoot };

export function RequestForm({ place, given, boot }: Props) {
  const name = `purchase request ${JSON.stringify(given)}`;
  // The day on which it is requested follows until it is sent.
  const draft = useDraft(name, firstDraft(given, boot), { proposed: ['lines', 'dest'] });
  const { made, isSending, send, doubt, closeDoubt, sendAnyway } = useSending({
    name,
    place,
    boot,
    isTyped: draft.isDirty || !!given.title,
    onSent: draft.drop,
  });
  const [bom, openBom, closeBom] = useSheet<BomReply>();
  const isPreparing = useLive(preparing) > 0;
  const { values, edit } = draft;
  const { can, me, units } = boot;
  const change = useStable((place: number, next: Partial<PurchaseLine>) =>
    edit({ lines: values.lines.map((line, i) => (i === place ? { ...line, ...next } : line)) }),
  );
  const remove = useStable((place: number) => edit({ lines: values.lines.filter((_, i) => i !== place) }));
  const others = boot.requesters.filter(({ id }) => id !== me.id);

  function setLines(next: PurchaseLine[]) {
    if (isTooLong(next)) throw new Error(wt('p5.buy.err.toomany'));
    edit({ lines: next });
  }

  if (made) return <Sent place={place} made={made} />;
  return (
    <>
      <NoteBox>{wt('p5.buy.new_hint')}</NoteBox>
      {!!can?.buyer && others.length > 0 && (
        <Panel>
          <Select
            label={wt('p5.buy.for_lbl')}
            hint={wt('p5.buy.for_hint')}
            value={values.for}
            options={[
              ['', wt('p5.buy.for_me', { n: me.name })],
              ...others.map(each => [String(each.id), dotted(each.name, each.role)] as const),
            ]}
            onChange={person => edit({ for: person })}
            disabled={isSending}
          />
        </Panel>
      )}
      {values.lines.map((line, place) => (
        <LinePanel
          key={place}
          place={place}
          line={line}
          units={units}
          isOnly={values.lines.length === 1}
          isLocked={isSending}
          onChange={change}
          onRemove={remove}
        />
      ))}
      <Row>
        <Button
          icon="plus"
          title={wt('p5.buy.add_line')}
          disabled={isSending}
          onPress={() => setLines([...values.lines, emptyLine(units[0])])}
        />
        {!!can?.bom && (
          <Button
            icon="file"
            title={wt('p5.buy.bom_btn')}
            disabled={isSending}
            onPress={async () => openBom(readBom(await inWords(api(buyPath(place, 'bom')))))}
          />
        )}
      </Row>
      <Terms draft={draft} today={boot.today} isLocked={isSending} />
      <FootBar>
        <Button
          kind="pri"
          title={wt('p5.buy.send_req')}
          disabled={isPreparing}
          onPress={() => draft.sending(send(values))}
          style={{ flexGrow: 1 }}
        />
      </FootBar>
      {doubt && (
        <DoubtSheet
          similar={doubt.similar}
          isSending={isSending}
          onSend={() => draft.sending(sendAnyway(doubt.body))}
          onClose={closeDoubt}
        />
      )}
      {bom && (
        <BomSheet
          lines={bom.lines}
          onClose={closeBom}
          onAdd={chosen => {
            setLines(withBom(values.lines, chosen));
            closeBom();
          }}
        />
      )}
    </>
  );
}
