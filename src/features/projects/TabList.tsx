import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { openHref } from '@/shell/links/openHref';
import { List } from '@/ui/List';
import { TrText } from '@/ui/TrText';
import { ActiveRow } from './ActiveRow';
import type { ListTab, ProjectsHost } from './host';
import { ArchivedRow, DoneRow, SeriesRow, TrashRow } from './OtherRows';

type Props = {
  tab: ListTab;
  /** The type of project to show; empty for all. */
  tur: string;
  onTur: (tur: string) => void;
  host: ProjectsHost;
};

/** What stands under a tab. */
export function TabList({ tab, tur, onTur, host }: Props) {
  const { active, done, archive, trash, serial, turs, L } = host.data;
  const ofType = <T extends { tur: string }>(rows: T[]) => (tur ? rows.filter(row => row.tur === tur) : rows);
  const filter = <Select value={tur} options={[['', L.tur_all], ...turs]} onChange={onTur} />;

  switch (tab) {
    case 'active':
      return (
        <View style={styles.column}>
          {active.length > 0 && filter}
          <Panel flush>
            <Rows of={ofType(active)} empty={active.length ? L.tur_none : t('Aktif proje yok.')}>
              {project => <ActiveRow key={project.id} project={project} host={host} />}
            </Rows>
          </Panel>
        </View>
      );
    case 'done':
      return (
        <View style={styles.column}>
          {done.length > 0 && filter}
          <TrText style={WT.note}>
            {t(
              "Tamamlanan projeler arşivdedir: sayfaları, raporları ve PDF'leri açılır, kayıtları değiştirilemez. Yeniden açmayı yönetici yapar.",
            )}
          </TrText>
          <Panel flush>
            <Rows of={ofType(done)} empty={done.length ? L.tur_none : t('Tamamlanan proje yok.')}>
              {project => <DoneRow key={project.id} project={project} host={host} />}
            </Rows>
          </Panel>
        </View>
      );
    case 'archive':
      return (
        <View style={styles.column}>
          <TrText style={WT.note}>
            {t(
              'Arşivdeki projeler beklemededir: sayfaları, raporları ve PDF\'leri açılır, kayıt girilemez, hatırlatma ve bildirim gitmez. "Arşivden çıkar" ile kaldığı aşamaya döner.',
            )}
          </TrText>
          <Panel flush>
            <Rows of={archive} empty={t('Arşivde proje yok.')}>
              {project => <ArchivedRow key={project.id} project={project} host={host} />}
            </Rows>
          </Panel>
        </View>
      );
    case 'serial':
      return (
        serial && (
          <View style={styles.column}>
            <View style={styles.head}>
              <TrText style={[WT.note, styles.lead]}>{serial.L.lead}</TrText>
              {serial.can_open && (
                <Button
                  icon="plus"
                  title={serial.L.open}
                  onPress={() => openHref('/seri_uretim.php?new=1', serial.L.open)}
                />
              )}
            </View>
            <Panel flush>
              <Rows of={serial.rows} empty={serial.L.empty}>
                {series => <SeriesRow key={series.id} series={series} L={serial.L} />}
              </Rows>
            </Panel>
          </View>
        )
      );
    case 'trash':
      return (
        <Panel
          flush
          title={t('Çöp kutusu')}
          lead={t(
            'Verileri korunuyor. "Geri getir" ile proje eski yerine döner. Kalıcı silme yalnız admin içindir, geri alınamaz; silmeden hemen önce projenin tüm kayıtları yedeklenir.',
          )}
        >
          <Rows of={trash} empty={t('Çöp kutusu boş.')}>
            {project => <TrashRow key={project.id} project={project} host={host} />}
          </Rows>
        </Panel>
      );
  }
}

type RowsProps<T> = { of: T[]; empty: string; children: (row: T) => ReactElement };

function Rows<T>({ of: rows, empty, children }: RowsProps<T>) {
  const count = useGrow(rows.length);
  return rows.length ? (
    <List>{rows.slice(0, count).map(children)}</List>
  ) : (
    <EmptyList none={empty} noMatch={null} done={null} />
  );
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  lead: { flexGrow: 1, flexBasis: 200 },
});
