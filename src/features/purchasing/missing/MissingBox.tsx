import { type ComponentProps, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Link } from '@/kit/Link';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { WIcon } from '@/kit/WIcon';
import { ReloadFailed } from '@/shell/frame/LoadFailed';
import type { TextsQuery } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { MissingRow } from './MissingRow';
import { ReferenceSheet } from './ReferenceSheet';
import type { MissingItem, MissingList } from './records';
import { isOpen } from './rules';
import { useMissing } from './useMissing';

type Props = {
  pid: number;
  /** There may be a new purchase request. */
  onRequested: () => unknown;
};

/** What people on site have reported as missing; nothing where nothing is. */
export function MissingBox({ pid, onRequested }: Props) {
  const dict = useWebDict('ncr.', 'pr.st.', 'common.');
  const missing = useMissing(pid, onRequested);
  const { query, request, close } = missing;
  const [edited, openReference, closeReference] = usePageSheet<MissingItem>(`missing ${pid}`);
  const { missing: items = [], can } = query.data ?? {};
  return (
    <>
      <Items query={query} dict={dict} deeds={can ? { request, openReference, close } : undefined} />
      {edited && (
        <ReferenceSheet
          item={items.find(({ id }) => id === edited.id) ?? edited}
          missing={missing}
          onClose={closeReference}
        />
      )}
    </>
  );
}

type ItemsProps = {
  query: DataQuery<MissingList>;
  dict: TextsQuery;
  deeds: ComponentProps<typeof MissingRow>['deeds'];
};

function Items({ query, dict, deeds }: ItemsProps) {
  const [isUnfolded, unfold] = useState(false);
  const [isWhole, setWhole] = useState(false);
  const err = query.err || dict.err;
  const { missing: items = [] } = query.data ?? {};
  if (query.status === 403 || !(err || (items.length && dict.ready))) return null;

  const open = items.filter(isOpen);
  const done = items.length - open.length;
  const shown = isWhole ? items : open;
  function toggleDone() {
    setWhole(!isWhole);
    unfold(true);
  }
  const toggle = done > 0 && (
    <Link style={styles.toggle} onPress={toggleDone}>
      {wt(isWhole ? 'ncr.miss_hide_done' : 'ncr.miss_show_done', { n: done })}
    </Link>
  );
  if (!err && !shown.length) {
    return (
      <Row>
        <TrText style={WT.text}>{wt('ncr.miss_title')}:</TrText>
        {toggle}
      </Row>
    );
  }

  function retry() {
    if (dict.err) dict.retry();
    if (query.err) return query.reload();
  }

  // The requests below are what people come for.
  return (
    <Panel flush>
      <Pressable
        role="button"
        aria-expanded={isUnfolded}
        onPress={() => unfold(!isUnfolded)}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <TrText style={[WT.h2, styles.title]}>
          {dotted(wt('ncr.miss_title'), query.data && wt('ncr.miss_open_n', { n: open.length }))}
        </TrText>
        <WIcon name={isUnfolded ? 'chev-up' : 'chev-down'} size={18} />
      </Pressable>
      {!!err && (
        <Sec last={!isUnfolded || !items.length}>
          <ReloadFailed err={err} onRetry={retry} />
        </Sec>
      )}
      {isUnfolded && (
        <>
          <Sec>
            <TrText style={WT.note}>{wt('ncr.miss_lead2')}</TrText>
            {toggle}
          </Sec>
          {shown.map((item, place) => (
            <MissingRow
              key={item.id}
              item={item}
              isLast={place === shown.length - 1}
              deeds={isOpen(item) ? deeds : undefined}
            />
          ))}
        </>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  title: { flex: 1 },
  pressed: { backgroundColor: W.press },
  toggle: { textDecorationLine: 'underline' },
});
