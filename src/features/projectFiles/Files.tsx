import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { WT } from '@/kit/tables';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { loadCan } from '@/steel/packRights';
import { ST } from '@/steel/texts';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { FileTable } from './FileTable';
import { UploadPanel } from './UploadPanel';
import { loadFiles } from './upload';

/** The documents of a project. */
export default function Files() {
  const { pid } = useHere();
  const list = useData(() => loadFiles(pid), [pid], { focus: true });
  const rights = useData(() => loadCan(pid), [pid]);

  const count = list.data && <TrText style={WT.note}>{ST('files_word', { n: list.data.items.length })}</TrText>;
  return (
    <Page refreshing={list.refreshing} onRefresh={list.refresh}>
      <PageHead pid={pid} title={ST('files_title')} right={count} />
      <View style={styles.panels}>
        <UploadPanel
          pid={pid}
          known={list.data?.items.map(({ id }) => id) ?? []}
          canUpload={rights.data && !!rights.data.any}
          onSent={list.refresh}
        />
        <Gate q={list}>
          {({ items }) => <FileTable pid={pid} files={items} canDelete={!!rights.data?.any} onDeleted={list.refresh} />}
        </Gate>
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({ panels: { gap: 12 } });
