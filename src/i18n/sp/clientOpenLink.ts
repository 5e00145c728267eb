export default {
  title: 'Enlace de apertura para clientes',
  accountGroup: 'Grupo de cuentas',
  fx: 'Forex',
  bul: 'Metales preciosos',
  cfd: 'CFD',
  oil: 'Petróleo',
}
