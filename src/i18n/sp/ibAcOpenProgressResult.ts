export default {
  applyDate: 'Fecha de solicitud',
  ibAc: 'Cuenta de IB',
  status: 'Estado',
  remark: 'Observación',
  statuses: {
    0: 'Sin enviar',
    1: 'Enviada',
    2: 'Aprobada',
    3: 'Rechazada',
    4: 'Revisada',
    6: 'Faltan documentos',
  },
}
