import { type ReactNode, useDeferredValue, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { EmptyText, NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { loadXlsx } from '@/platform/xlsx';
import { saveXlsx } from '@/shared/files/saveFiles';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openHref } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { openTeamPaper } from '../model/papers';
import { type CrewMember, type CrewReply, readCrew } from './records';
import { type AreaFilter, crewRows, worksIn } from './rules';
import { crewText } from './texts';

type Sheet = { name: string; file: string; cells: (string | number)[][] };

type Shown = { crew: CrewReply; rows: CrewMember[] };

type Props = {
  title: string;
  sub: (crew: CrewReply) => string;
  notes: string[];
  tiles: (crew: CrewReply) => KpiTile[];
  /** Besides the search and the area. */
  filter?: ReactNode;
  isShown?: (member: CrewMember) => boolean;
  sheet: (shown: Shown) => Sheet;
  sum: (shown: Shown) => string;
  /** Nothing of anybody could be shown. */
  isBare?: (crew: CrewReply) => boolean;
  children: (shown: Shown) => ReactNode;
};

/** What both lists of a project's crew have in common: the people are kept in the pool, and only read here. */
export function CrewPage(props: Props) {
  const { title, sub, notes, tiles, filter, isShown = () => true, sheet, sum, isBare, children } = props;
  const { pid } = useHere();
  const { me } = useSession();
  const query = useData(() => api(`/api/people.php?a=team&pid=${pid}`).then(readCrew), [pid], { focus: true });
  const [typed, type] = useState('');
  const wanted = useDeferredValue(typed);
  const [area, setArea] = useState<AreaFilter>('');
  const [isExplained, setExplained] = useState(false);

  async function saveSheet(shown: Shown) {
    const { name, file, cells } = sheet(shown);
    const { utils } = await loadXlsx();
    const workbook = utils.book_new();
    const table = utils.aoa_to_sheet(cells);
    const widthOf = (column: number) => Math.max(...cells.map(row => String(row[column]).length));
    table['!cols'] = cells[0]?.map((_, column) => ({ wch: Math.min(widthOf(column) + 2, 60) }));
    utils.book_append_sheet(workbook, table, name.slice(0, 30));
    const project = me?.projects.find(({ id }) => id === pid)?.name || 'proje';
    await saveXlsx(workbook, `${project}-${file}.xlsx`);
  }

  return (
    <DataPage q={query} head={<PageHead pid={pid} title={title} sub={query.data ? sub(query.data) : ''} />}>
      {crew => {
        const shown = { crew, rows: crewRows(crew, area, wanted).filter(isShown) };
        const countIn = (each: AreaFilter) => crew.members.filter(member => worksIn(member, each)).length;
        const areas = [
          ['', crewText('all')],
          ['shop', crewText('shop')],
          ['site', crewText('site')],
        ] as const;
        const nothing = !crew.members.length ? 'none' : isBare?.(crew) ? 'no_cols' : !shown.rows.length && 'none_f';
        return (
          <>
            <KpiGrid line items={tiles(crew)} />
            <SearchBox placeholder={crewText('search')} value={typed} onChangeText={type} />
            <Row style={styles.filters}>
              {filter}
              <CompactSelect
                style={half}
                label={crewText('c_area')}
                value={area}
                options={areas.map(([value, label]) => [value, `${label} · ${countIn(value)}`])}
                onChange={setArea}
              />
            </Row>
            <Row>
              {crew.can_write && (
                <Button
                  icon="plus"
                  title={crewText('assign')}
                  onPress={() => openHref(`/project_team.php?pid=${pid}&assign=1`)}
                />
              )}
              <Button title={crewText('team_page')} onPress={() => openHref(`/project_team.php?pid=${pid}`)} />
              <Button icon="doc" title={crewText('pdf')} onPress={() => openTeamPaper(pid)} />
              <Button icon="file" title={crewText('excel')} onPress={() => saveSheet(shown)} />
              <Button
                kind="ghost"
                icon={isExplained ? 'chev-up' : 'chev-down'}
                title={t('Açıklama (sayfa)')}
                onPress={() => setExplained(!isExplained)}
              />
            </Row>
            {isExplained && notes.map(note => <NoteBox key={note}>{note}</NoteBox>)}
            {nothing ? (
              <Panel>
                <EmptyText>{crewText(nothing)}</EmptyText>
              </Panel>
            ) : (
              children(shown)
            )}
            <TrText style={WT.note}>{sum(shown)}</TrText>
          </>
        );
      }}
    </DataPage>
  );
}

const styles = StyleSheet.create({ filters: { alignItems: 'flex-start' } });
