import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { PressRow } from '@/kit/PressRow';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { TrText } from '@/ui/TrText';
import { historyChanges, historyHref } from './changes';
import { historyFieldLabel } from './labels';
import type { HistoryEntry } from './records';
import { historySummary } from './summary';
import { actionLabel, historyModuleLabel } from './tags';

type Props = {
  entry: HistoryEntry;
  /** Of its day. */
  isFirst: boolean;
  /** The rows that show their details; this one keeps itself in it. */
  unfolded: Set<HistoryEntry['id']>;
};

export const HistoryRow = memo(function HistoryRow({ entry, isFirst, unfolded }: Props) {
  const { id, at, user, module, action, proj } = entry;
  const [isOpen, setOpen] = useState(unfolded.has(id));
  const label = actionLabel(entry);

  function toggle() {
    if (isOpen) unfolded.delete(id);
    else unfolded.add(id);
    setOpen(!isOpen);
  }

  return (
    <View>
      <PressRow isFirst={isFirst} aria-expanded={isOpen} onPress={toggle}>
        <View style={styles.head}>
          <TrText style={[WT.bodyB, styles.user]}>
            {user || '—'} <TrText style={WT.cap}>{at.slice(11, 16)}</TrText>
          </TrText>
          <View style={styles.mark}>
            <Tag text={historyModuleLabel(module)} tone="mut" />
            <WIcon name={isOpen ? 'chev-down' : 'next'} size={16} color={W.mut} />
          </View>
        </View>
        <TrText style={WT.body}>
          {!!label && <TrText style={action === 'delete' ? styles.deleted : styles.created}>{`${label}  `}</TrText>}
          {historySummary(entry, lang())}
        </TrText>
        {!!proj && <TrText style={WT.cap}>{proj}</TrText>}
      </PressRow>
      {isOpen && <Details entry={entry} />}
    </View>
  );
});

function Details({ entry }: { entry: HistoryEntry }) {
  const { at, entity, entity_id } = entry;
  const mayOpen = useMayOpen();
  const changes = historyChanges(entry);
  const href = historyHref(entry);
  return (
    <View style={styles.details}>
      {!changes.length && <TrText style={WT.note}>{wt('hist.no_detail')}</TrText>}
      {changes.map(({ key, before, after, changed }) => (
        <View key={key}>
          <TrText style={WT.bodyB}>{historyFieldLabel(entry, key, lang())}</TrText>
          <TrText selectable style={WT.note}>
            {wt('hist.before')} <TrText style={changed && styles.replaced}>{before}</TrText>
          </TrText>
          <TrText selectable style={WT.text}>
            <TrText style={WT.note}>{wt('hist.after')}</TrText> {after}
          </TrText>
        </View>
      ))}
      <TrText selectable style={WT.cap}>
        {dotted(`${fmtD(at)} ${at.slice(11, 19)}`.trim(), entity && `${entity} ${entity_id ?? ''}`.trim())}
      </TrText>
      {!!href && mayOpen(href) && (
        <Button title={wt('hist.open')} icon="ext" onPress={() => openHref(href)} style={styles.open} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 8 },
  mark: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8 },
  user: { flex: 1 },
  created: { ...WT.text, color: W.mut },
  deleted: { ...WT.text, color: W.red },
  details: {
    gap: 8,
    marginHorizontal: 16,
    marginBottom: 12,
    paddingLeft: 12,
    borderLeftWidth: 2,
    borderLeftColor: W.ln,
  },
  replaced: { textDecorationLine: 'line-through' },
  open: { alignSelf: 'flex-start' },
});
