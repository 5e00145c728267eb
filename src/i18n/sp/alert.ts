export default {
  timeout: 'Tiempo de espera de la red agotado, inténtelo de nuevo.',
  unexpectedError: 'Error del sistema',
  unexpectedError2: 'Error del sistema, póngase en contacto con atención al cliente',
  internetUnstable: 'Red inestable',
  pwNotSame: 'Las dos contraseñas introducidas no coinciden',
  pwNotAvailable: 'La contraseña debe incluir mayúsculas, minúsculas y números, y tener al menos 6 caracteres',
  pwIsEarlierOne: 'Su contraseña ya es la que introdujo antes. Introduzca esa contraseña.',
  forceUpdateTitle: 'Actualización importante',
  forceUpdateDesc:
    'Se ha publicado una actualización importante del sistema. Actualice a la última versión para garantizar el correcto funcionamiento.',
  forceUpdateBtn: 'Actualizar ahora',
  recommendUpdateTitle: 'Notificación',
  recommendUpdateDesc: 'Hay una nueva versión disponible',
  recommendUpdateBtn: 'Actualizar',
  loginLiveAcAlready: 'Ya ha iniciado sesión con una cuenta real',
  accountException: 'Hay un problema con la cuenta. Póngase en contacto con atención al cliente.',
  domainExpcetion: 'Se ha detectado un problema de conexión, póngase en contacto con atención al cliente',
}
