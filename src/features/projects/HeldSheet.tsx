import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PressRow } from '@/kit/PressRow';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { loadOpenItems, type ProjectsHost, takeOut } from './host';
import type { HeldClosing, OpenItem } from './records';

const SHORTEST_REASON = 10;

type Props = { held: HeldClosing; onClose: () => void; host: ProjectsHost };

/** Asks why a project is completed though something in it is open. */
export function HeldSheet({ held: { pid, on, items: first }, onClose, host }: Props) {
  const [items, show] = useState(first);
  const { data: list, after } = host;
  const draft = useDraft(`completion ${pid}`, { reason: '' });
  const { reason } = draft.values;
  const { no } = [...list.active, ...list.done].find(({ id }) => id === pid) ?? {};
  const close = (then = onClose) => draft.leave(then);

  const open = ({ url }: OpenItem) =>
    close(() => {
      onClose();
      openHref(url);
    });

  async function complete() {
    const close_reason = reason.trim();
    if (close_reason.length < SHORTEST_REASON) throw new Error(wt('pl.cb.reason_ph') || wt('pl.cb.reason'));
    // His reason is for what he has read. What can't be told doesn't stop him: the server has the last word.
    const now = await loadOpenItems(pid).catch(() => items);
    if (now.some(item => isNews(item, items))) {
      show(now);
      throw new Error(t('Bu arada başkası kaydetti'));
    }
    const change = { action: 'complete', id: pid, completed_on: on, back: '/projects.php?tab=done', close_reason };
    const reply = await draft.save(() => takeOut(host, 'active', change));
    onClose();
    if (reply) after(reply);
  }

  return (
    <Sheet
      visible
      title={wt('pl.cb.title') + (no ? ` · ${no}` : '')}
      onClose={() => close()}
      actions={[
        { label: wt('pl.cb.cancel'), onPress: () => close() },
        { label: wt('pl.cb.go'), primary: true, onPress: complete },
      ]}
    >
      <TrText style={WT.body}>{wt('pl.cb.text')}</TrText>
      <View>
        {items.map((item, i) => (
          <PressRow
            key={i}
            role={item.url ? 'link' : undefined}
            disabled={!item.url}
            onPress={() => open(item)}
            style={styles.item}
          >
            <TrText style={WT.body}>
              <TrText style={[styles.label, !!item.url && styles.link]}>{item.label}</TrText>
              {!item.pct && ` (${item.n})`}
              {!!item.detail && ` — ${item.detail}`}
            </TrText>
          </PressRow>
        ))}
      </View>
      <TextField
        multiline
        label={wt('pl.cb.reason')}
        placeholder={wt('pl.cb.reason_ph')}
        value={reason}
        onChangeText={text => draft.edit({ reason: text })}
      />
    </Sheet>
  );
}

/** More is open than was. How far the work is goes up and down by itself. */
function isNews({ label, n, pct }: OpenItem, known: readonly OpenItem[]) {
  const before = known.find(item => item.label === label);
  return !before || (!pct && n > before.n);
}

const styles = StyleSheet.create({
  item: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 0, paddingVertical: 8 },
  label: { fontFamily: F.b, color: W.indT },
  link: { textDecorationLine: 'underline' },
});
