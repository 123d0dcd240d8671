import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';

export type OpenFile = (id: string) => Promise<void>;

type Props = {
  ids: string[];
  /** Of a text that numbers them. */
  name: 'file_n' | 'photo_n' | 'cert_file_n';
  onFile: OpenFile;
};

/** A button for each file, to stand in a row. */
export const Files = ({ ids, name, onFile }: Props) =>
  ids.map((id, i) => (
    <Button key={id} icon="file" title={wt(`p5.buy.${name}`, { n: i + 1 })} onPress={() => onFile(id)} />
  ));
