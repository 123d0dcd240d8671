import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useNews } from '@/kit/useNews';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Panels } from './Panels';
import { readStorage } from './records';

const PATH = '/storage.php?json=1';

/** Moving some thousand photos takes the server minutes. */
const MOVE_MS = 15 * 60_000;

/** What the server's disk holds, and the cloud drives that can take it over. */
export default function Storage() {
  const query = useData(() => api(PATH).then(readStorage), [], { focus: true });
  const [news, tell] = useNews();

  async function act(name: string, fields: object = {}) {
    const isLong = name === 'cloud_sync';
    const send = () => api(PATH, { act: name, ...fields }, isLong ? { limit: MOVE_MS } : {}).then(readStorage);
    // Other changes don't wait for a long one, and its answer may be older than theirs.
    const record = await (isLong ? send() : query.change(send, 'reply'));
    if (isLong) query.reload();
    if (record?.err) throw new Error(record.err);
    // After minutes he is elsewhere.
    if (record?.msg) (isLong ? say : tell)(record.msg);
    return record;
  }

  return (
    <>
      <DataPage q={query} head={<PageHead title={t('Depolama alanı')} />}>
        {record => <Panels record={record} look={query.look} act={act} />}
      </DataPage>
      {news}
    </>
  );
}
