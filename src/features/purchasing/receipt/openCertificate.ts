import { openFile } from '../openFile';
import { certificateName } from './files';

export const openCertificate = (request: number, id: string) =>
  openFile(request, id, {
    as({ type }) {
      const name = certificateName(request, id, type);
      return name ? { name, type } : null;
    },
  });
