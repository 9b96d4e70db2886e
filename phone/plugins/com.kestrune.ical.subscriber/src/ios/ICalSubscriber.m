#import <Cordova/Cordova.h>
#import <UIKit/UIKit.h>

@interface ICalSubscriber : CDVPlugin
@end

@implementation ICalSubscriber

- (void)subscribe:(CDVInvokedUrlCommand *)command {
  void (^answer)(BOOL) = ^(BOOL isTaken) {
    CDVPluginResult *result = [CDVPluginResult resultWithStatus:isTaken ? CDVCommandStatus_OK : CDVCommandStatus_ERROR];
    [self.commandDelegate sendPluginResult:result callbackId:command.callbackId];
  };

  NSString *address = [command argumentAtIndex:0 withDefault:@"" andClass:NSString.class];
  NSURLComponents *feed = [NSURLComponents componentsWithString:address];
  // The calendar offers to subscribe to every address of this scheme.
  feed.scheme = @"webcal";
  if (feed.host.length > 0 && feed.URL) {
    [UIApplication.sharedApplication openURL:feed.URL options:@{} completionHandler:answer];
  } else {
    answer(NO);
  }
}

@end
