import { useData } from '@/core/data/useData';
import { t } from '@/core/texts';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { askCan } from '@/steel/packRights';
import { TrText } from '@/ui/TrText';
import { FileTable } from './FileTable';
import { UploadPanel } from './UploadPanel';
import { loadFiles } from './upload';

/** The documents of a project. */
export default function Files() {
  const { pid } = useHere();
  const list = useData(() => loadFiles(pid), [pid], { focus: true, offline: `files|${pid}` });
  const rights = useData(() => askCan(pid), [pid], { offline: `files can|${pid}` });

  const count = list.data && <TrText style={WT.note}>{t('{n} dosya', { n: list.data.items.length })}</TrText>;
  return (
    <DataPage q={list} head={<PageHead pid={pid} title={t('Proje Dosyaları')} right={count} />}>
      {({ items }) => (
        <>
          <UploadPanel
            pid={pid}
            known={items.map(({ id }) => id)}
            canUpload={rights.data || rights.err ? !!rights.data?.any : null}
            onSent={list.refresh}
          />
          <FileTable pid={pid} files={items} canDelete={!!rights.data?.any} onDeleted={list.refresh} />
        </>
      )}
    </DataPage>
  );
}
