import { useMemo, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { confirm, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { sizeText } from '@/core/quantities';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { Tag } from '@/kit/Tag';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import { useStable } from '@/kit/useStable';
import { saveB64 } from '@/shared/files/saveFiles';
import { shownName } from '@/shell/links/fileNames';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import type { FileContent, ProjectFile } from './records';
import { filterFiles, kindLabel, kindOptions } from './rules';
import { filesPath } from './upload';

type Props = { pid: number; files: ProjectFile[]; canDelete: boolean; onDeleted: () => Promise<void> };

export function FileTable({ pid, files, canDelete, onDeleted }: Props) {
  const [kind, setKind] = useState('');
  const [search, setSearch] = useState('');
  const rows = useMemo(() => filterFiles(files, kind, search), [files, kind, search]);

  const download = useStable(async ({ id, name }: ProjectFile) => {
    try {
      const { file } = await api<FileContent>(filesPath('get_project_file', pid), { id });
      await saveB64(file.name || name, file.mime, file.content_b64);
    } catch (error) {
      say(t('İndirilemedi'), messageOf(error));
    }
  });

  const remove = useStable(async ({ id, name }: ProjectFile) => {
    if (!(await confirm(t('{f} silinsin mi?', { f: name }), '', t('Sil'), true))) return;
    try {
      await api(filesPath('project_file_delete', pid), { ids: [id] });
      await onDeleted();
    } catch (error) {
      say(t('Silinemedi'), messageOf(error));
    }
  });

  const columns = useMemo(() => columnsOf(download, canDelete ? remove : undefined), [canDelete]);
  return (
    <Panel flush>
      <FilterBar
        style={styles.filters}
        selects={[{ value: kind, options: [['', t('Tüm türler')], ...kindOptions()], onChange: setKind }]}
        search={search}
        onSearch={setSearch}
        placeholder={t('ara…')}
      />
      {rows.length ? (
        <ScrollTable columns={columns} rows={rows} />
      ) : (
        <EmptyList
          none={t('Henüz dosya yok.')}
          noMatch={t('Bu süzgeçle kayıt yok.')}
          done={null}
          hasAny={files.length > 0}
        />
      )}
    </Panel>
  );
}

type Act = (file: ProjectFile) => Promise<void>;

function columnsOf(download: Act, remove?: Act): DataColumn<ProjectFile>[] {
  const columns: DataColumn<ProjectFile>[] = [
    {
      key: 'name',
      title: t('Dosya (tekil)'),
      width: 170,
      render: file => <FileName name={shownName(file.name)} onPress={() => download(file)} />,
    },
    { key: 'kind', title: t('Tür'), width: 130, render: ({ kind }) => <Tag text={kindLabel(kind)} /> },
    {
      key: 'size_bytes',
      title: t('Boyut'),
      width: 84,
      num: true,
      render: ({ size_bytes }) => sizeText(size_bytes),
    },
    { key: 'note', title: t('Not'), width: 150 },
    { key: 'uploaded_by', title: t('Yükleyen') },
    {
      key: 'created_at',
      title: t('Tarih'),
      width: 100,
      num: true,
      render: ({ created_at }) => fmtD(created_at),
    },
  ];
  if (remove) {
    columns.push({
      key: 'delete',
      title: '',
      width: 56,
      render: file => <Button sm kind="ghost" icon="x" a11y={t('Sil')} onPress={() => remove(file)} />,
    });
  }
  return columns;
}

/** Downloads the file. */
function FileName({ name, onPress }: { name: string; onPress: () => Promise<void> }) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <Pressable
      role="link"
      aria-busy={isBusy}
      hitSlop={LINK_MARGIN}
      onPress={press}
      style={({ pressed }) => [styles.name, pressed && styles.pressed]}
    >
      <TrText style={[WT.link, styles.text]}>{name}</TrText>
      {isBusy && <ActivityIndicator size="small" color={W.indT} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  filters: { marginBottom: 0, paddingHorizontal: 16, paddingVertical: 14 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  pressed: { opacity: 0.6 },
  text: { flexShrink: 1 },
});
