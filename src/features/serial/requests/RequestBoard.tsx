/*
 * Lists requests under a filter by state and one by person, and shows one of them in detail below.
 * The caller supplies the filters, the tag text and the detail, so the same board serves different
 * pages. The selected request is worked out anew on each render from the user's choice, the link
 * and the filters, and is not stored. The detail is keyed by the request's id, so choosing another
 * one mounts it afresh and nothing held inside it carries over.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Tag } from '@/kit/Tag';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { StockRequest } from '../base/records';
import type { RequestHost } from './host';
import { toneOf, wantedTexts } from './rules';

/**
 * `Name` ties the filters to `firstFilter`, so a caller with 'open', 'done' and 'all' cannot start
 * on a name that is not among them.
 */
type StateFilter<Name extends string> = {
  name: Name;
  label: string;
  has: (request: StockRequest) => boolean;
};

type Props<Name extends string> = {
  host: RequestHost;
  filters: StateFilter<Name>[];
  /** The filter until the user takes another one. */
  firstFilter: (selected: StockRequest | undefined) => Name;
  /** The request that a link names. */
  first: number;
  /** What the filter by person is called. */
  byLabel: string;
  tagText: (request: StockRequest) => string;
  extra?: ReactNode;
  /**
   * `isWanted` is false when the request is shown merely because it is the first one found.
   */
  detail: (request: StockRequest, isWanted: boolean) => ReactNode;
};

/** Requests to choose from, and the chosen one below. */
export function RequestBoard<Name extends string>(props: Props<Name>) {
  const { host, filters, firstFilter, first, byLabel, tagText, extra, detail } = props;
  const { data: requests } = host;
  // An empty string stands for everybody, as in the first option of the select.
  const [person, setPerson] = useState('');
  const [filter, setFilter] = useState<Name>();
  // Undefined until a row is pressed; up to then the request named by `first` counts as chosen.
  const [chosen, choose] = useState<number>();
  const isChosen = ({ id }: StockRequest) => Number(id) === Number(chosen ?? first);

  // Until a tab is pressed, this follows the chosen request through all its changes: one that
  // stops being open can move the board to another tab by itself. The search covers all requests,
  // since the filter is not known yet.
  const state = filter ?? firstFilter(requests.find(isChosen));
  // A name without a filter lets every request through.
  const hasState = filters.find(({ name }) => name === state)?.has ?? (() => true);
  const people = [...new Set(requests.map(request => request.by))];
  // If the last request of the person picked disappears, the filter falls back to everybody, so
  // the list is not left empty with no visible reason. `person` itself is kept and applies again
  // if such a request returns.
  const by = people.includes(person) ? person : '';
  const found = requests.filter(request => hasState(request) && (!by || request.by === by));
  // A chosen request that the filters hide gives way to the first row, but the choice is kept and
  // returns with the filter. With nothing found this is undefined and a hint takes the place of
  // the detail.
  const selected = found.find(isChosen) ?? found[0];

  return (
    <>
      <Panel title={`${wt('p5.ser.reqs')}  ${requests.length}`} extra={extra} bodyStyle={styles.list}>
        {people.length > 1 && (
          <Select
            label={byLabel}
            options={[['', wt('p5.ser.all_req')], ...people.map(name => [name, name] as const)]}
            value={by}
            onChange={setPerson}
          />
        )}
        <SegTabs full options={filters.map(({ name, label }) => [name, label])} value={state} onChange={setFilter} />
        <FirstRows
          rows={found}
          draw={request => (
            <RequestRow
              key={request.id}
              {...{ host, request }}
              tag={tagText(request)}
              isSelected={request === selected}
              onPress={() => choose(request.id)}
            />
          )}
        />
        {!found.length && (
          <EmptyList
            none={t('Henüz talep yok.')}
            noMatch={wt('p5.ser.no_reqs')}
            done={null}
            hasAny={requests.length > 0}
          />
        )}
      </Panel>
      {selected ? (
        <View key={selected.id}>{detail(selected, isChosen(selected))}</View>
      ) : (
        <Panel>
          <EmptyText>{wt('p5.ser.pick_req')}</EmptyText>
        </Panel>
      )}
    </>
  );
}

type RowProps = {
  host: RequestHost;
  request: StockRequest;
  tag: string;
  isSelected: boolean;
  onPress: () => void;
};

/**
 * A host with `seriesOf` spans several series, so the row leads with the code of the series;
 * without it the row names `pno` beside the person.
 */
function RequestRow({ host, request, tag, isSelected, onPress }: RowProps) {
  const { no, by, pno, need } = request;
  const wanted = wantedTexts(request, host.productsOf(request)).join(', ');
  const series = host.seriesOf?.(request);
  return (
    <PressRow aria-selected={isSelected} onPress={onPress} style={[styles.row, isSelected && styles.selected]}>
      <TrText style={WT.bodyB}>{dotted(series?.code, no, wanted)}</TrText>
      <TrText style={WT.note}>{dotted(by, !host.seriesOf && pno, wt('p5.buy.need_short', { d: fmtDM(need) }))}</TrText>
      <Tag tone={toneOf(request)} text={tag} />
    </PressRow>
  );
}

const styles = StyleSheet.create({
  list: { gap: 10 },
  row: {
    minHeight: CONTROL,
    marginHorizontal: -8,
    paddingHorizontal: 8,
    paddingVertical: 9,
  },
  selected: { backgroundColor: W.sel },
});
