import { type ReactNode, useDeferredValue, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CompactSelect } from '@/kit/CompactSelect';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { NoteBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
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
  const query = useData(() => api(`/api/people.php?a=team&pid=${pid}`).then(readCrew), [pid], {
    focus: true,
    offline: `crew|${pid}`,
  });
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
          ['', t('Tümü')],
          ['shop', t('Atölye')],
          ['site', t('Şantiye')],
        ] as const;
        const hasAny = crew.members.length > 0 && !isBare?.(crew);
        return (
          <>
            <KpiGrid line items={tiles(crew)} />
            <SearchBox placeholder={t('Ad, meslek ya da sertifika ara…')} value={typed} onChangeText={type} />
            <Row style={styles.filters}>
              {filter}
              <CompactSelect
                style={half}
                label={t('Alan')}
                value={area}
                options={areas.map(([value, label]) => [value, `${label} · ${countIn(value)}`])}
                onChange={setArea}
              />
            </Row>
            <Row>
              {crew.can_write && (
                <Button
                  icon="plus"
                  title={t('Havuzdan ata')}
                  onPress={() => openHref(`/project_team.php?pid=${pid}&assign=1`)}
                />
              )}
              <Button title={t('Ekip & sertifikalar')} onPress={() => openHref(`/project_team.php?pid=${pid}`)} />
              <PdfButton onPress={() => openTeamPaper(pid)} />
              <Button icon="file" title={t('Excel')} onPress={() => saveSheet(shown)} />
              <Button
                kind="ghost"
                aria-expanded={isExplained}
                title={t('Açıklama (sayfa)')}
                onPress={() => setExplained(!isExplained)}
              />
            </Row>
            {isExplained && notes.map(note => <NoteBox key={note}>{note}</NoteBox>)}
            {!hasAny || !shown.rows.length ? (
              <Panel>
                <EmptyList
                  none={
                    crew.members.length
                      ? t('Bu projede henüz sertifika şartı ya da sertifika kaydı yok.')
                      : t('Henüz kimse atanmadı — ekibi "Havuzdan ata" ile kurun.')
                  }
                  noMatch={t('Filtreye uyan kişi yok.')}
                  done={null}
                  hasAny={hasAny}
                />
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
