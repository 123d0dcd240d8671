import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { loadCan } from '@/features/steel/packRights';
import { ST } from '@/features/steel/texts';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { AlertBox, Loading } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { WT } from '@/shell/kit/tables';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { FileTable } from './FileTable';
import type { FileList } from './records';
import { UploadPanel } from './UploadPanel';
import { filesPath } from './upload';

/** The documents of a project. */
export default function Files() {
  const { pid } = useHere();
  return <ProjectFiles key={pid} pid={pid} />;
}

function ProjectFiles({ pid }: { pid: number }) {
  const list = useData(() => api<FileList>(filesPath('get_project_files', pid), {}), [pid], { focus: true });
  const rights = useData(() => loadCan(pid), [pid]);

  const files = list.data && (list.data.items ?? []);
  const count = files && <TrText style={WT.r}>{`${files.length} ${ST('files_word')}`}</TrText>;
  return (
    <Page refreshing={list.refreshing} onRefresh={list.refresh}>
      <PageHead pid={pid} title={ST('files_title')} right={count} />
      <View style={styles.panels}>
        <UploadPanel pid={pid} canUpload={rights.data && !!rights.data.any} onSent={list.refresh} />
        {files ? (
          <FileTable pid={pid} files={files} canDelete={!!rights.data?.any} onDeleted={list.refresh} />
        ) : (
          <Panel>{list.err ? <AlertBox title={t('Yüklenemedi')}>{list.err}</AlertBox> : <Loading />}</Panel>
        )}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ panels: { gap: 12 } });
