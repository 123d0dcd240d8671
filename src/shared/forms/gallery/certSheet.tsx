import { CertSheet } from '../team/CertSheet';
import { CERT_TYPES, T, WELDER } from '../team/sample';

export default function EditedCertificate() {
  return <CertSheet open onClose={() => {}} T={T} p={WELDER} code="weld_135" types={CERT_TYPES} />;
}
