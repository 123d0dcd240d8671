import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { StockRequest } from '../base/records';
import type { RequestHost } from './host';

type Comment = StockRequest['cm'][number];
type Props = {
  host: RequestHost;
  request: StockRequest;
  /** Among others in a list: the field for a new one opens at a press. */
  isBrief?: boolean;
};

/** What workshop and site say to each other about a request. */
export const Comments = ({ host, request, isBrief }: Props) => (
  <View style={styles.column}>
    <TrText style={WT.h3}>{`${wt('p5.ser.comments')} ${request.cm.length}`}</TrText>
    {request.cm.map((comment, place) => (
      <View key={place}>
        <TrText style={WT.bodyB}>
          {comment.by_name} <TrText style={WT.note}> {fmtDT(comment.at)}</TrText>
        </TrText>
        <TrText selectable style={WT.body}>
          {comment.text}
        </TrText>
      </View>
    ))}
    {!request.cm.length && <TrText style={WT.note}>{wt('p5.ser.no_comments')}</TrText>}
    {host.mayComment && <NewComment key={request.id} {...{ host, request, isBrief }} />}
  </View>
);

const idOf = ({ at, by_name, text }: Comment) => [at, by_name, text].join(' ');

function NewComment({ host, request: { id }, isBrief }: Props) {
  const { values, isDirty, edit, store } = useRecordForm({
    name: `stock request comment ${id}`,
    isInline: true,
    host,
    rows: requests => requests.find(request => request.id === id)?.cm ?? [],
    idOf,
    by: ({ by_name }) => by_name,
    formOf: () => ({ text: '' }),
    textOf: ({ text }) => text,
    create: ({ text }) => host.send('comment', { rid: id, text }),
    found: ({ text }) => ({ text, reply: {} }),
  });
  const [isOpen, setOpen] = useState(!isBrief || isDirty);

  if (!isOpen) {
    return <Button sm icon="msg" title={wt('p5.ser.cm_ph')} onPress={() => setOpen(true)} style={styles.opener} />;
  }
  return (
    <View style={styles.entry}>
      <TextField
        multiline
        autoFocus={isBrief && !isDirty}
        placeholder={wt('p5.ser.cm_ph')}
        accessibilityLabel={wt('p5.ser.comments')}
        maxLength={2000}
        value={values.text}
        onChangeText={text => edit({ text })}
        style={{ flexGrow: 1, flexBasis: 200 * letterScale() }}
      />
      <Button icon="send" title={wt('p5.ser.send')} disabled={!values.text.trim()} onPress={store} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  entry: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', justifyContent: 'flex-end', gap: 8 },
  opener: { alignSelf: 'flex-start' },
});
